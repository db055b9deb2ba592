using FleetEngine;

namespace FleetClient;

/// <summary>
/// Stands on a model and puts what it breaks into in the place of its flagged parts.
/// </summary>
public abstract class DemolitionMC : Component
{
    /// <summary>What disappears.</summary>
    public IReadOnlyList<DemolitionFlag> demos { get; private set; } = [];

    public object? owner { get; private set; }

    /// <summary>Of the pieces.</summary>
    public float scale { get; protected set; } = 1f;

    /// <summary>The pieces on the field; none while the model is whole.</summary>
    public SceneObject? objFrags { get; private set; }

    /// <summary>The template of the pieces.</summary>
    public string demoName { get; protected set; } = "";

    public ResPathTypeEnum resType { get; protected set; } = ResPathTypeEnum.DemolitionElement;

    public bool isDemolition { get; private set; }

    /// <summary>Nothing breaks at the lowest quality.</summary>
    public static bool CanAnyBreak => Player.Instance.QualityLevel != EQualityLevel.Low;

    private bool CanBreak => CanAnyBreak && demos.Count > 0 && demoName.Length > 0;

    /// <summary>The template that a model breaks into, at the player's quality.</summary>
    public static string NameOf(string model) =>
        $"{model}_Demo{Player.Instance.GetSuffixByQuality(isContainMid: false)}";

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

    /// <summary>The model is whole again.</summary>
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

    /// <summary>The pieces are gone from the field.</summary>
    public void RecycleFragment()
    {
        if (objFrags is { } pieces)
        {
            DemolitionPool.Instance.RecycleDemolition(pieces, demoName);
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
