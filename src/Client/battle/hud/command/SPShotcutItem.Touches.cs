/*
 * Connects the pointer events of an entry's button to the ship selection. Up, drag and down are
 * raised as a battle event that carries the finger state, enter and down also offer the ship to
 * the row's multiple selection, and a click acts on this ship alone.
 */
using FleetEngine;

namespace FleetClient;

// Fingers on it. The row puts together what several of them mean.
public sealed partial class SPShotcutItem
{
    private void AddTouches()
    {
        if (button is null)
        {
            return;
        }

        UIUtil.AddUIEventByET(button, PointerEventKind.Click, _ => OnClickBtnSPShotcut());
        // The row ignores the id unless a swipe is running, and adds a ship only once.
        UIUtil.AddUIEventByET(button, PointerEventKind.Enter, _ => spShotcuts.AddMultiSelectSPEI(EntityId));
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

    /// <summary>Comes after the release, which has selected the ship unless somebody minded.</summary>
    private void OnClickBtnSPShotcut()
    {
        // The entry of a lost ship stays in the row and can still be clicked, so such clicks end
        // here.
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
