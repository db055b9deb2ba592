namespace FleetClient;

/// <summary>True if any enemy is invisible.</summary>
public sealed class HasInvisibleSPCond : ConditionalCus
{
    protected override bool Execute(Spaceship ownerSP) =>
        SPManager.Instance.GetRivalrySPs(ownerSP.m_campId)?.Exists(static ship => ship.IsInvisibility()) == true;
}
