using FleetEngine;

namespace FleetClient;

/// <summary>Base class of effects at a ship's engines. One instance is created at each engine anchor of the model.</summary>
public abstract class AppearanceBase(Spaceship ownerSP, Transform[] engineEffectTrans)
{
    private SceneObject[] engineEffects = [];
    private TrailRenderer[] trails = [];

    protected Spaceship OwnerSP { get; } = ownerSP;

    protected bool HasEffects => engineEffects.Length > 0;

    /// <summary>Clears the trails after the ship has changed its position at once.</summary>
    public void Reset() => Array.ForEach(trails, static trail => trail.Clear());

    /// <summary>Shows or hides the effect at all engines.</summary>
    /// <param name="resName">Name of the effect. Only used by classes with several effects.</param>
    public virtual void ShowOrHide(bool isShow, string resName = "")
    {
        foreach (var effect in engineEffects)
        {
            if (EngineObject.Exists(effect))
            {
                effect.Active = isShow;
            }
        }
    }

    /// <summary>Adjusts the effect to the ship's speed.</summary>
    /// <param name="speedFraction">Speed as a fraction of the maximum speed.</param>
    public virtual void UpdatePower(float speedFraction)
    {
    }

    public virtual void Destroy()
    {
        Array.ForEach(engineEffects, static effect => EngineObject.Destroy(effect));
        (engineEffects, trails) = ([], []);
    }

    /// <summary>Creates the effect at every engine, hidden at first.</summary>
    protected void CreateEffects(string resName, ResPathTypeEnum resPathType, float scale)
    {
        var effects = new List<SceneObject>(engineEffectTrans.Length);
        foreach (var anchor in engineEffectTrans)
        {
            if (BattleResManager.Instance.GetResGOInstanceByRN(resName, resPathType, !OwnerSP.IsOwnSide()) is { } effect)
            {
                effect.Transform.SetParentAndReset(anchor);
                effect.Transform.LocalScale = new(scale);
                effect.Active = false;
                effects.Add(effect);
            }
        }

        engineEffects = [.. effects];
        trails = [.. effects.SelectMany(static effect => effect.GetComponentsInChildren<TrailRenderer>(includeInactive: true))];
    }
}
