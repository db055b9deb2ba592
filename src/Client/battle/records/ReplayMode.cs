/*
 * Lets callers ask Game whether replay data is currently held.
 */
using FleetClient;

namespace Orv;

public static class ReplayMode
{
    extension(Game)
    {
        public static bool IsReplayMode => BattleRDataManager.Instance.m_replayData is not null;
    }
}
