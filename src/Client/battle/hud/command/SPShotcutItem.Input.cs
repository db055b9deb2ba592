using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Pointer events of an entry. SPShotcuts handles selecting several ships.
public sealed partial class SPShotcutItem
{
    /// <summary>True if the entry covers a position on the screen.</summary>
    public bool IsAt(Vector2 place, Camera? camera) => rootGO.Active && button is not null
        && UiRect.Of(button) is var rect && rect.TryGetLocalPoint(place, camera, out var point) && rect.Rect.Contains(point);

    private void AddTouches()
    {
        if (button is null)
        {
            return;
        }

        UIUtil.AddUIEventByET(button, PointerEventKind.Click, _ => OnClickBtnSPShotcut());
        UIUtil.AddUIEventByET(button, PointerEventKind.Enter, e =>
        {
            spShotcuts.AddPassed(e);
            spShotcuts.AddMultiSelectSPEI(EntityId);
        });
        UIUtil.AddUIEventByET(button, PointerEventKind.Up, static e => Tell(FingerStateEnum.OnUp, e));
        UIUtil.AddUIEventByET(button, PointerEventKind.Drag, static e => Tell(FingerStateEnum.OnDrag, e));
        UIUtil.AddUIEventByET(button, PointerEventKind.Down, e =>
        {
            Tell(FingerStateEnum.OnDown, e);
            spShotcuts.AddMultiSelectSPEI(EntityId);
        });
    }

    private void ClearTouches()
    {
        if (EngineObject.Exists(button))
        {
            UIUtil.ClearUIEventByET(button);
        }
    }

    private static void Tell(FingerStateEnum state, PointerEvent pointer) =>
        BattleEvents.ShotcutTouched.Raise(state, pointer);

    /// <summary>
    /// Selects the ship or, if it is selected already, moves the camera to it. The pointer-up event comes first and normally
    /// selects it.
    /// </summary>
    private void OnClickBtnSPShotcut()
    {
        if (!IsAlive || !ownerSP.IsExist())
        {
            return;
        }

        if (SPSelectManager.Instance.IsSelected(EntityId))
        {
            BattleCameraManager.Instance.SetFocusPoint(ownerSP.Position);
            BattleCameraManager.Instance.SetIsFollowSP(true);
        }
        else
        {
            SPSelectManager.Instance.SetOneSelectedSP(EntityId);
        }
    }
}
