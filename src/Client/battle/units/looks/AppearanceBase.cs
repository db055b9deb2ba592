using FleetEngine;

namespace FleetClient;

/// <summary>Base class of effects at a ship's engines. One instance is created at each engine anchor of the model.</summary>
public abstract class AppearanceBase(Spaceship ownerSP, Transform[] engineEffectTrans)
{
    private SceneObject[] engineNEGOs = [];
    private TrailRenderer[] tracks = [];

    protected Spaceship OwnerSP { get; } = ownerSP;

    protected bool HasObjects => engineNEGOs.Length > 0;

    /// <summary>Clears the trails after the ship has changed its position at once.</summary>
    public void Reset() => Array.ForEach(tracks, static track => track.Clear());

    /// <summary>Shows or hides the effect at all engines.</summary>
    /// <param name="resName">Name of the effect. Only used by classes with several effects.</param>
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

    /// <summary>Adjusts the effect to the ship's speed.</summary>
    /// <param name="power">Speed as a fraction of the maximum speed.</param>
    public virtual void UpdatePower(float power)
    {
    }

    public virtual void Destroy()
    {
        Array.ForEach(engineNEGOs, static effect => EngineObject.Destroy(effect));
        (engineNEGOs, tracks) = ([], []);
    }

    /// <summary>Creates the effect at every engine, hidden at first.</summary>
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
