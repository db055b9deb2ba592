using FleetClient;

namespace Orv;

public static class ReplayMode
{
    extension(Game)
    {
        /// <summary>Whether the battle is a recorded one.</summary>
        public static bool IsReplayMode => BattleRDataManager.Instance.m_replayData is not null;
    }
}
