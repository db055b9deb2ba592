using FleetEngine;

namespace FleetClient;

/// <summary>Component on a model that replaces its marked parts by fragments when it is destroyed.</summary>
public abstract class DemolitionMC : Component
{
    /// <summary>Parts that are hidden when the model is destroyed.</summary>
    public IReadOnlyList<DemolitionFlag> demos { get; private set; } = [];

    public object? owner { get; private set; }

    public float scale { get; protected set; } = 1f;

    /// <summary>The current fragments. Null while the model is intact.</summary>
    public SceneObject? objFrags { get; private set; }

    public string demoName { get; protected set; } = "";

    public ResPathTypeEnum resType { get; protected set; } = ResPathTypeEnum.DemolitionElement;

    public bool isDemolition { get; private set; }

    /// <summary>True if models break into fragments. At the lowest quality level they have none.</summary>
    public static bool HasFragments => Player.Instance.QualityLevel != EQualityLevel.Low;

    private bool CanBreak => HasFragments && demos.Count > 0 && demoName.Length > 0;

    /// <summary>Name of the fragments' template for a model at the current quality level.</summary>
    public static string GetFragmentName(string modelName) =>
        $"{modelName}_Demo{Player.Instance.GetSuffixByQuality(hasMiddleVariant: false)}";

    public virtual void Init(object? owner)
    {
        this.owner = owner;
        FindFlags();
    }

    public void OnDemolition()
    {
        if (!CanBreak || isDemolition)
        {
            return;
        }

        objFrags = DemolitionPool.Instance.GetDemolition(demoName, resType);
        if (objFrags is null)
        {
            Logger.LogErrorUnlimited($"Demolition : objFrags == null : demoName({demoName}) : resType({resType})");
            return;
        }

        isDemolition = true;
        objFrags.Name = demoName;
        objFrags.Transform.LocalScale = new(scale);
        objFrags.Transform.SetPositionAndRotation(Transform.Position, Transform.Rotation);
        objFrags.Active = true;
        objFrags.GetComponent<DemolitionEffect>()?.Explosion(this, isTest: false);
        if (objFrags.GetComponent<DemolitionDebris>() is { onDemolition: true } debris)
        {
            debris.SetScaleRatio(scale);
            debris.Emit();
        }

        Show(false);
    }

    /// <summary>Restores the model.</summary>
    public void ResetCus()
    {
        if (CanBreak)
        {
            Show(true);
            objFrags?.GetComponent<DemolitionEffect>()?.Destroy(clearFragment: false);
            isDemolition = false;
        }
    }

    public virtual void Destroy()
    {
        objFrags?.GetComponent<DemolitionEffect>()?.Destroy(clearFragment: true);
        (owner, demos, isDemolition) = (null, [], false);
    }

    public void RecycleFragment()
    {
        if (objFrags is { } fragments)
        {
            DemolitionPool.Instance.RecycleDemolition(fragments, demoName);
        }

        (objFrags, isDemolition) = (null, false);
    }

    protected override void OnCreated() => FindFlags();

    private void FindFlags()
    {
        if (demos.Count == 0)
        {
            demos = Owner.GetComponentsInChildren<DemolitionFlag>();
        }
    }

    private void Show(bool isShown)
    {
        foreach (var flag in demos)
        {
            flag.Owner.Active = isShown;
        }
    }
}
