using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>Finds ships in a battle. Positions are in screen pixels, or null where a finger can't reach.</summary>
internal static class BattlefieldQuery
{
    /// <summary>The player's remaining ships, in the order of their entries.</summary>
    public static IEnumerable<Spaceship> Own => GetShips(BattleRDataManager.Instance.m_ownSideCampId);

    public static IEnumerable<Spaceship> Enemies => GetShips(BattleRDataManager.Instance.m_enemyCampId);

    /// <summary>Enemies of the classes that the mission requires to be destroyed.</summary>
    public static IEnumerable<Spaceship> MissionTargets => Enemies.Where(static enemy =>
        BattleRDataManager.Instance.m_battleRData!.m_targetMissionParams.Any(rule =>
            rule[0] == (int)PB.MissionType.MT_KillShip && rule.Contains(enemy.SpaceshipRData.m_spaceShipId)));

    public static bool IsFighting => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    public static Vector2? FindTapPosition(Spaceship ship)
    {
        var screenRect = new Rect(0f, 0f, App.ScreenWidth, App.ScreenHeight);
        return GetScreenPosition(ship.Position) is var screenPosition && screenRect.Contains(screenPosition)
            && Fingers.GetUiHits(screenPosition).Count == 0 ? screenPosition : null;
    }

    /// <summary>Screen position of a world position, even if UI covers it. (-1, -1) if it is behind the camera.</summary>
    public static Vector2 GetScreenPosition(Vector3 position)
    {
        var point = BattleCameraManager.Instance.WorldToScreenPoint(position);
        return point.Z > 0f ? new Vector2(point.X, point.Y) : new Vector2(-1f);
    }

    private static IEnumerable<Spaceship> GetShips(int campId) =>
        (SPManager.Instance.GetSPs(campId) ?? []).Where(static ship => ship.IsExist() && ship.IsCanShowSPShotcuts());
}
