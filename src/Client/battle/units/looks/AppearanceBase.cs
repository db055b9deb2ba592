using FleetEngine;

namespace FleetClient;

/// <summary>An effect that each engine of a ship has, below the anchors of its model.</summary>
public abstract class AppearanceBase(Spaceship ownerSP, Transform[] engineEffectTrans)
{
    private SceneObject[] engineNEGOs = [];
    private TrailRenderer[] tracks = [];

    protected Spaceship OwnerSP { get; } = ownerSP;

    protected bool HasObjects => engineNEGOs.Length > 0;

    /// <summary>The ship is elsewhere at once: no track leads there.</summary>
    public void Reset() => Array.ForEach(tracks, static track => track.Clear());

    /// <param name="resName">The effect to show, for those that show different ones.</param>
    public virtual void ShowOrHide(bool isShow, string resName = "")
    {
        foreach (var effect in engineNEGOs)
        {
            if (EngineObject.Exists(effect))
            {
                effect.Active = isShow;
            }
        }
    }

    /// <param name="power">How fast the ship is, as a share of its best.</param>
    public virtual void UpdatePower(float power)
    {
    }

    public virtual void Destroy()
    {
        Array.ForEach(engineNEGOs, static effect => EngineObject.Destroy(effect));
        (engineNEGOs, tracks) = ([], []);
    }

    /// <summary>Gives every engine one, not shown yet.</summary>
    protected void Make(string resName, ResPathTypeEnum kind, float scale)
    {
        var made = new List<SceneObject>(engineEffectTrans.Length);
        foreach (var anchor in engineEffectTrans)
        {
            if (BattleResManager.Instance.GetResGOInstanceByRN(resName, kind, !OwnerSP.IsOwnSide()) is { } effect)
            {
                effect.Transform.SetParentAndReset(anchor);
                effect.Transform.LocalScale = new(scale);
                effect.Active = false;
                made.Add(effect);
            }
        }

        engineNEGOs = [.. made];
        tracks = [.. made.SelectMany(static effect => effect.GetComponentsInChildren<TrailRenderer>(includeInactive: true))];
    }
}
