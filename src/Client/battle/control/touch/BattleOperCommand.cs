using FleetEngine;

namespace FleetClient;

/// <summary>
/// The player commands ships: a tap selects, sends or attacks, a drag lays a ship's path or moves the camera, two fingers
/// zoom or turn it.
/// </summary>
public sealed partial class BattleOperCommand : BaseBattleOper
{
    private static BattleCameraManager BattleCamera => BattleCameraManager.Instance;

    public override void Update(IReadOnlyList<Finger> fingers)
    {
        if (BattleManager.Instance.IsBattleEnd())
        {
            DropSP();
            return;
        }

        base.Update(fingers);
        if (BattleCamera.IsExcuteCPBCS())
        {
            return;
        }

        if (fingers.Count > 0)
        {
            UpdateDrag(); // a finger that has gone still has its last movement
        }

        ltDragComp.Update(fingers);
        if (fingers is [] or [{ StartedOverUi: false }])
        {
            TwoTouchOver();
        }
        else if (fingers is [{ StartedOverUi: false } first, { StartedOverUi: false } second])
        {
            UpdateTwoTouchValue(first, second);
        }
    }

    /// <summary>One that is a part of something else is none.</summary>
    public override void OnFingerTap(Finger finger)
    {
        if (BattleManager.Instance.IsBattleEnd() || BattleCamera.IsExcuteCPBCS() || Fingers.All.Count > 1
            || IsDraging || finger.IsStartOrOverGui())
        {
            return;
        }

        // A ship at the far border may have nothing but the sky behind it.
        if (!BattleSceneOperUtil.GetSceneElementByScreenPos(finger.Position, out var place, out var ship) && ship is null)
        {
            return;
        }

        var records = BattleRDataManager.Instance;
        if (ship is not null && (ship.IsOwnSide() || XmlSetting.Instance.m_canControlEnemySP))
        {
            Select(ship);
        }
        else if (!records.IsLOGMode && (ship is null || ship.GetCampId() == records.m_enemyCampId))
        {
            BattleCamera.SetIsFollowSP(false);
            if (ship is null)
            {
                SPSelectManager.Instance.SetMovePos(place);
            }
            else
            {
                SPSelectManager.Instance.SetSPTarget(ship);
            }
        }
    }

    /// <summary>Selects it alone, or lets go of it when it is already.</summary>
    private static void Select(Spaceship ship)
    {
        if (SPSelectManager.Instance.GetSingleSelectedSP() == ship)
        {
            SPSelectManager.Instance.UnSelectedSP(ship.EntityId);
            BattleCamera.SetIsFollowSP(false);
        }
        else
        {
            SPSelectManager.Instance.SetOneSelectedSP(ship.EntityId);
            BattleCamera.SetFocusPoint(ship.Position);
            BattleCamera.SetIsFollowSP(true);
        }
    }
}
