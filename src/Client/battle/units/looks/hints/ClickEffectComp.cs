using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Marker at the position to which the player has sent a ship.</summary>
public sealed class ClickEffectComp : ShipHint
{
    private const float Scale = 30f;

    private readonly ParticleSystem? particleSystem;

    public ClickEffectComp(Spaceship ownerSP, Transform? parentTran) : base(ownerSP, parentTran, ResDefine.RN_ClickEffect)
    {
        RootTran?.LocalScale = new(Scale);
        particleSystem = RootGO?.GetComponentInChildren<ParticleSystem>(includeInactive: true);
        particleSystem?.Main.IgnoresEffectScale = true; // players can give orders while the battle is paused
    }

    /// <summary>Restarts the effect at another position.</summary>
    public void Play(Vector3 pos)
    {
        particleSystem?.Stop();
        SetActive(true);
        RootTran?.Position = pos;
        particleSystem?.Play();
    }
}
