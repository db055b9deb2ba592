namespace FleetClient;

/// <summary>Current target of a ship. Set only by replies of the judge.</summary>
public sealed class TargetSPComp
{
    private readonly Spaceship ownerSP;
    private Spaceship? target;

    public TargetSPComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        BattleEvents.InvisibilityChanged.Listen(OnSPInvisibilityChange);
    }

    /// <summary>Current target. Null if there is none or it no longer exists.</summary>
    public Spaceship? GetTargetSP() => target = target is { EntityId: > 0 } && target.IsExist() ? target : null;

    /// <param name="isForce">True to set the target even if it is invisible or the ship is taunted.</param>
    public void SetTargetSP(Spaceship? targetSP, bool isForce)
    {
        var old = GetTargetSP();
        var isRefused = !isForce && (ownerSP.IsRidicule() && old is not null || targetSP?.IsInvisibility() == true);
        if (isRefused || targetSP == old)
        {
            return;
        }

        if (old?.GetSPAuxiliaryHintState() == SPAuxiliaryHintStateEnum.SelectedTargetSP)
        {
            old.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.None, ownerSP.EntityId);
        }

        target = targetSP;
        BattleEvents.TargetChanged.Raise(ownerSP.EntityId, old?.EntityId ?? -1, targetSP?.EntityId ?? -1);
    }

    public void Destroy()
    {
        target = null;
        BattleEvents.InvisibilityChanged.Listen(OnSPInvisibilityChange, isAdd: false);
    }

    private void OnSPInvisibilityChange(int spEI)
    {
        if (GetTargetSP() is { } ship && ship.EntityId == spEI && ship.IsInvisibility())
        {
            SetTargetSP(null, isForce: false);
        }
    }
}
