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
        var previous = GetTargetSP();
        var isRejected = !isForce && (ownerSP.IsRidicule() && previous is not null || targetSP?.IsInvisibility() == true);
        if (isRejected || targetSP == previous)
        {
            return;
        }

        if (previous?.GetSPAuxiliaryHintState() == SPAuxiliaryHintStateEnum.SelectedTargetSP)
        {
            previous.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.None, ownerSP.EntityId);
        }

        target = targetSP;
        BattleEvents.TargetChanged.Raise(ownerSP.EntityId, previous?.EntityId ?? -1, targetSP?.EntityId ?? -1);
    }

    public void Destroy()
    {
        target = null;
        BattleEvents.InvisibilityChanged.Listen(OnSPInvisibilityChange, isAdd: false);
    }

    private void OnSPInvisibilityChange(int shipId)
    {
        if (GetTargetSP() is { } ship && ship.EntityId == shipId && ship.IsInvisibility())
        {
            SetTargetSP(null, isForce: false);
        }
    }
}
