using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Recent screen positions of the enemies and their mission marks. Players tap where they saw an enemy, but until they lift the
/// finger, the enemy or the camera has moved on.
/// </summary>
internal sealed class EnemyPositionHistory
{
    /// <summary>Reaction time of a player and duration of a tap.</summary>
    private const double MaxSeconds = 0.3;

    private readonly Queue<(double Time, Spaceship Enemy, Vector2 Position)> entries = new();

    /// <summary>Records the current positions. Call this every frame.</summary>
    public void Update()
    {
        RemoveOldEntries();
        foreach (var enemy in SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId) ?? [])
        {
            var position = BattleCameraManager.Instance.WorldToScreenPoint(enemy.Position);
            if (position.Z > 0)
            {
                entries.Enqueue((Clock.UnscaledNow, enemy, new Vector2(position.X, position.Y)));
                if (enemy.IsMarked)
                {
                    var markPosition = BattleMathf.GetMarkPosition(BattleMathf.GetLabelPosition(enemy));
                    entries.Enqueue((Clock.UnscaledNow, enemy, ScreenManager.Instance.ToPixels(markPosition)));
                }
            }
        }
    }

    /// <summary>Finds the visible enemy that was nearest to a finger. Null if none was under it.</summary>
    public Spaceship? FindEnemy(Vector2 screenPos)
    {
        RemoveOldEntries(); // there are no updates while the battle is paused
        return entries.Where(entry => Vector2.Distance(entry.Position, screenPos) < BattleSceneOperUtil.FingerRadius
            && BattleSceneOperUtil.IsVisibleEnemy(entry.Enemy))
            .OrderBy(entry => Vector2.Distance(entry.Position, screenPos)).FirstOrDefault().Enemy;
    }

    private void RemoveOldEntries()
    {
        while (entries.TryPeek(out var oldest) && Clock.UnscaledNow - oldest.Time > MaxSeconds)
        {
            entries.Dequeue();
        }
    }
}
