namespace FleetClient;

/// <summary>An enemy hides.</summary>
public sealed class HasInvisibleSPCond : ConditionalCus
{
    protected override bool Decide(Spaceship ownerSP) =>
        SPManager.Instance.GetRivalrySPs(ownerSP.m_campId)?.Exists(static ship => ship.IsInvisibility()) == true;
}
