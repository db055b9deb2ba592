namespace Orv;

public static class ReplayMode
{
    extension(Game)
    {
        /// <summary>Whether the battle is a recorded one.</summary>
        public static bool IsReplayMode => Game.BattleScene?.GetComponent<ReplayComponent>() != null;
    }
}
