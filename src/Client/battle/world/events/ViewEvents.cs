using System.Numerics;

namespace Orv.EventType;

public struct PlayAnimationView
{
    public Unit unit;
    public XPlayPlayAnimationData animData;
}

public struct PlayEffectInPos
{
    public string? effectName;
    public string? audioName;
    public bool audioLoop;
    public float disappearTime;
    public Vector3 pos;
    public float scale;
    public Unit? followTarget;
    public Unit? owner;

    /// <summary>Unit whose side determines the effect's colours if there is no owner.</summary>
    public Unit? side;
}

public struct PlayAudio
{
    public string audioName;
    public bool audioLoop;

    /// <summary>Time in milliseconds after which the sound stops.</summary>
    public int disappearTime;
    public Vector3 pos;
    public Unit owner;
}

public struct ReplayMouthEffect
{
    public string? effectName;
    public string? audioName;
    public bool audioLoop;
    public float disappearTime;
    public Vector3 pos;
    public float scale;
    public Unit? owner;
}

public struct SetTrailEffect
{
    public Unit? bullet;
}

/// <summary>
/// Published when a beam starts to fade out. Uses the shared <see cref="Instance"/>, which is cleared afterwards.
/// </summary>
public sealed class PlayLaserFadeOut : DisposeObject
{
    public static readonly PlayLaserFadeOut Instance = new();

    public Unit? bullet;

    public override void Dispose() => bullet = null;
}

public sealed class PlayLaserHitEffect : DisposeObject
{
    public LaserUnitIntersects? unitIntersects;
}
