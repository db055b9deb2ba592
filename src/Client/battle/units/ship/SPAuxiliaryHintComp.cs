/*
 * Combines the indicators of one ship under a root object of its own, which is moved to the ship
 * instead of being its child. SetState decides between selected, targeted and none, hides what
 * belonged to the old state and lets Show turn on what the new one needs. Update then keeps the
 * root on the ship while there is a state. Battle events refresh the outline when fighting starts
 * and switch the shooting range. Destroy must be called to end these subscriptions and remove the
 * root.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Selection and target indicators of a ship, and its explosion. They aren't children of the ship's object, so that they can
/// stay visible when the ship is hidden.
/// </summary>
public sealed class SPAuxiliaryHintComp
{
    private readonly Spaceship ownerSP;
    private readonly SPSelectedHintComp selectedHint;
    private readonly MaxNormalDeviceShootRangeComp shootRange;
    private readonly TargetArrowComp targetArrow;
    private readonly SelectedTargetHintComp targetHint;
    private readonly SPExplosionComp explosionComp;
    private SceneObject? rootGO;

    public SPAuxiliaryHintComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        rootGO = new SceneObject($"SPAuxiliaryHint_SPEI({ownerSP.EntityId})");
        SPAuxiliaryHintManager.Instance.AddChild(rootGO.Transform);
        selectedHint = new SPSelectedHintComp(rootGO.Transform, ownerSP);
        shootRange = new MaxNormalDeviceShootRangeComp(rootGO.Transform, ownerSP);
        targetArrow = new TargetArrowComp(rootGO.Transform, ownerSP);
        targetHint = new SelectedTargetHintComp(rootGO.Transform, ownerSP);
        explosionComp = new SPExplosionComp(rootGO.Transform, ownerSP);
        Outline = new SPOutlineComp(ownerSP);
        BattleEvents.StateChanged.Listen(OnBattleStateChange);
        BattleEvents.ShootRangeVisibilityChanged.Listen(OnShootRangeShown);
    }

    public SPOutlineComp Outline { get; }

    public SPAuxiliaryHintStateEnum SPAuxiliaryHintState { get; private set; }

    private static bool IsFighting => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    private static bool IsPreparing => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare);

    /// <summary>Shows the indicators for a state, such as selected or targeted.</summary>
    /// <param name="attackerId">Entity id of the ship that starts or stops aiming at this one; negative for none.</param>
    public void SetState(SPAuxiliaryHintStateEnum state, int attackerId)
    {
        // Without an attacker, the targeted state comes from elsewhere and uses the drag variant
        // of the target hint, not the one per attacker.
        var isAimedAt = state == SPAuxiliaryHintStateEnum.SelectedTargetSP && attackerId >= 0;
        if (state == SPAuxiliaryHintState)
        {
            // The state stays, but the set of attackers may change: a repeated targeted state
            // shows the hint for this attacker, and any other repeated state hides it.
            if (attackerId >= 0)
            {
                targetHint.ShowOrHideST(isAimedAt, attackerId);
            }

            return;
        }

        selectedHint.ShowOrHide(false);
        shootRange.ShowOrHide(false, false);
        if (attackerId < 0)
        {
            targetHint.ShowOrHideDragSPST(false);
        }
        else
        {
            // Hides the hint for this attacker only, so that IsShow below can tell whether the
            // ship is still targeted.
            targetHint.ShowOrHideST(false, attackerId);
        }

        Outline.RecoverOutline();
        // Must be read after the hint above was hidden and before the state is overwritten.
        // Example: ships 3 and 7 aim at this one and 3 stops, so None arrives with attackerId 3.
        // If the target hint still shows, the state remains SelectedTargetSP instead of becoming
        // None.
        var isStillAimedAt = state == SPAuxiliaryHintStateEnum.None
            && SPAuxiliaryHintState == SPAuxiliaryHintStateEnum.SelectedTargetSP && targetHint.IsShow;
        SPAuxiliaryHintState = isStillAimedAt ? SPAuxiliaryHintStateEnum.SelectedTargetSP : state;
        if (isAimedAt)
        {
            targetHint.ShowOrHideST(true, attackerId);
        }

        // Needed even if the state was kept, because the steps above have already reset the
        // outline.
        Show();
    }

    public void Update()
    {
        if (SPAuxiliaryHintState == SPAuxiliaryHintStateEnum.None)
        {
            return;
        }

        // Runs only with a state, so the root stays where it was while there is none. Show and
        // Explosion therefore move it themselves.
        UpdateTransform();
        // During preparation this applies to every state except None, but in a fight only to the
        // player's selected ship.
        if (IsPreparing || IsFighting && SPAuxiliaryHintState == SPAuxiliaryHintStateEnum.SelectSelfSP)
        {
            targetArrow.Update();
            shootRange.Update();
        }
    }

    public void PlayNormalDevicePlaceEffect() => shootRange.PlayAnimaPlaceEffect();

    public void Explosion()
    {
        if (rootGO is not null)
        {
            // The ship may have had no state until now, so the root could still be at an old
            // position.
            UpdateTransform();
            explosionComp.Explosion();
        }
    }

    public void Reset() => explosionComp.Reset();

    public void Destroy()
    {
        // Removes the same handlers that the constructor added; otherwise the events would go on
        // calling this object after its parts are destroyed.
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        BattleEvents.ShootRangeVisibilityChanged.Listen(OnShootRangeShown, isAdd: false);
        selectedHint.Destroy();
        shootRange.Destroy();
        targetArrow.Destroy();
        targetHint.Destroy();
        explosionComp.Destroy();
        EngineObject.Destroy(rootGO);
        rootGO = null;
    }

    private void Show()
    {
        switch (SPAuxiliaryHintState)
        {
            case SPAuxiliaryHintStateEnum.SelectSelfSP:
                // The range appears only in a fight; selecting a ship during preparation shows
                // just the arrow, the selection hint and the outline.
                shootRange.ShowOrHide(IsFighting, isPlayScaleTween: true);
                targetArrow.ShowOrHide(true);
                selectedHint.ShowOrHide(true);
                Outline.SetOutline();
                break;
            case SPAuxiliaryHintStateEnum.None:
                // Without a state, only the arrow can be visible, and only during preparation.
                // Returning here skips the outline and the move of the root.
                targetArrow.ShowOrHide(IsPreparing);
                return;
            // Covers the targeted state and any other that isn't handled above.
            default:
                targetArrow.ShowOrHide(false);
                targetHint.ShowOrHideDragSPST(true);
                Outline.SetOutline();
                break;
        }

        UpdateTransform();
    }

    /// <summary>
    /// Follows the ship's position and heading but not its roll, so that circles stay flat while the ship leans into a turn.
    /// </summary>
    private void UpdateTransform() =>
        rootGO?.Transform.SetPositionAndRotation(ownerSP.Position, Maths.LookRotation(ownerSP.Forward));

    private void OnBattleStateChange()
    {
        if (!IsFighting)
        {
            return;
        }

        // Sets up the outline parameters first, then applies or removes the outline again to match
        // the current state, which may date from before the fight.
        Outline.InitOutLineParam();
        if (SPAuxiliaryHintState == SPAuxiliaryHintStateEnum.None)
        {
            Outline.RecoverOutline();
        }
        else
        {
            Outline.SetOutline();
        }
    }

    private void OnShootRangeShown(bool isShow)
    {
        if (SPAuxiliaryHintState == SPAuxiliaryHintStateEnum.SelectSelfSP)
        {
            // A request to show the range counts only during a fight, while a request to hide it
            // works at any time.
            shootRange.ShowOrHide(isShow && IsFighting, isPlayScaleTween: false);
        }
    }
}
