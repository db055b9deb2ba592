using FleetClient;

namespace Orv;

public static class ReplayMode
{
    extension(Game)
    {
        /// <summary>True if the battle is a replay.</summary>
        public static bool IsReplayMode => BattleRDataManager.Instance.m_replayData is not null;
    }
}
