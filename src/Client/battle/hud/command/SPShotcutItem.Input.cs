using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Pointer events of an entry. SPShotcuts handles selecting several ships.
public sealed partial class SPShotcutItem
{
    /// <summary>True if the entry covers a position on the screen.</summary>
    public bool ContainsPosition(Vector2 position, Camera? camera) => rootGO.Active && button is not null
        && UiRect.Of(button) is var rect && rect.TryGetLocalPoint(position, camera, out var point) && rect.Rect.Contains(point);

    private void AddPointerListeners()
    {
        if (button is null)
        {
            return;
        }

        UIUtil.AddUIEventByET(button, PointerEventKind.Click, _ => OnClickBtnSPShotcut());
        UIUtil.AddUIEventByET(button, PointerEventKind.Enter, e =>
        {
            spShotcuts.SelectCrossedItems(e);
            spShotcuts.AddMultiSelectSPEI(EntityId);
        });
        UIUtil.AddUIEventByET(button, PointerEventKind.Up, static e => RaiseTouched(FingerStateEnum.OnUp, e));
        UIUtil.AddUIEventByET(button, PointerEventKind.Drag, static e => RaiseTouched(FingerStateEnum.OnDrag, e));
        UIUtil.AddUIEventByET(button, PointerEventKind.Down, e =>
        {
            RaiseTouched(FingerStateEnum.OnDown, e);
            spShotcuts.AddMultiSelectSPEI(EntityId);
        });
    }

    private void RemovePointerListeners()
    {
        if (EngineObject.Exists(button))
        {
            UIUtil.ClearUIEventByET(button);
        }
    }

    private static void RaiseTouched(FingerStateEnum state, PointerEvent pointer) =>
        BattleEvents.ShortcutTouched.Raise(state, pointer);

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
