using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Control scheme in which the player commands ships: a tap selects, moves or attacks, a drag draws a ship's path or moves
/// the camera, two fingers zoom or rotate the camera.
/// </summary>
public sealed partial class BattleOperCommand : BaseBattleOper
{
    private readonly EnemyPositionHistory enemyPositions = new();

    /// <summary>True if the last tap selected a ship.</summary>
    private bool hasSelected;

    private static BattleCameraManager BattleCamera => BattleCameraManager.Instance;

    public override void Update(IReadOnlyList<Finger> fingers)
    {
        if (BattleManager.Instance.IsBattleEnd())
        {
            EndShipDrag();
            return;
        }

        base.Update(fingers);
        if (BattleCamera.IsExcuteCPBCS())
        {
            return;
        }

        enemyPositions.Update();
        if (fingers.Count > 0)
        {
            UpdateDrag(); // a finger that has gone still has its last movement
        }

        dragDetector.Update(fingers);
        if (fingers is [] or [{ StartedOverUi: false }])
        {
            TwoTouchOver();
        }
        else if (fingers is [{ StartedOverUi: false } first, { StartedOverUi: false } second])
        {
            UpdateTwoTouchValue(first, second);
        }
    }

    /// <summary>
    /// Selects a ship, attacks an enemy or sends the selected ships to a position. Ignores taps that are part of a drag, a
    /// gesture with several fingers or UI input.
    /// </summary>
    public override void OnFingerTap(Finger finger)
    {
        if (BattleManager.Instance.IsBattleEnd() || BattleCamera.IsExcuteCPBCS() || Fingers.All.Count > 1
            || IsDraging || finger.IsStartOrOverGui())
        {
            return;
        }

        // The second tap of a double tap would deselect the ship. The camera already moves to it, so that the tap could also
        // hit the battlefield beside it and send the ship there.
        if (hasSelected && finger.TapCount > 1)
        {
            return;
        }

        hasSelected = false;

        // The ray may hit a ship at the far border of the battlefield but miss the battlefield itself.
        if (!BattleSceneOperUtil.GetSceneElementByScreenPos(
            finger.Position, out var position, out var ship, canHitLabel: true)
            && ship is null)
        {
            return;
        }

        var battleData = BattleRDataManager.Instance;
        ship = ship is null ? enemyPositions.FindEnemy(finger.Position) : FindShipInstead(ship, finger.Position) ?? ship;
        if (ship is not null && (ship.IsOwnSide() || XmlSetting.Instance.m_canControlEnemySP))
        {
            Select(ship);
        }
        else if (!battleData.IsLOGMode && (ship is null || ship.GetCampId() == battleData.m_enemyCampId))
        {
            BattleCamera.SetIsFollowSP(false);
            if (ship is null)
            {
                SPSelectManager.Instance.SetMovePos(position);
            }
            else
            {
                SPSelectManager.Instance.SetSPTarget(ship);
            }
        }
    }

    /// <summary>
    /// Finds the ship that the player means if another one in the same place was touched, as in a crowd. He means an enemy if his
    /// touched ship is selected already: otherwise he would lose his selection. While he can't attack, he means his own ship.
    /// </summary>
    private static Spaceship? FindShipInstead(Spaceship ship, Vector2 touchPosition)
    {
        if (SPSelectManager.Instance.HasSelected() && !BattleRDataManager.Instance.IsLOGMode)
        {
            return SPSelectManager.Instance.IsSelected(ship.EntityId) ? BattleSceneOperUtil.FindEnemy(touchPosition) : null;
        }

        return ship.IsOwnSide() ? null : BattleSceneOperUtil.FindOwnShip(touchPosition);
    }

    /// <summary>Selects only this ship, or deselects it if it is already the only one selected.</summary>
    private void Select(Spaceship ship)
    {
        if (SPSelectManager.Instance.GetSingleSelectedSP() == ship)
        {
            SPSelectManager.Instance.UnSelectedSP(ship.EntityId);
            BattleCamera.SetIsFollowSP(false);
        }
        else
        {
            hasSelected = true;
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
            BattleCamera.SetFocusPoint(ship.Position);
            BattleCamera.SetIsFollowSP(true);
        }
    }
}
