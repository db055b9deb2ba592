namespace FleetEngine;

/// <summary>Fades and blocks all UI objects below it as one.</summary>
[Authored]
public sealed class CanvasGroup : Component
{
    private float alpha = 1f;
    private bool isInteractable = true;
    private bool blocksRaycasts = true;
    private bool ignoresParentGroups;

    /// <summary>A factor on the opacity of everything below.</summary>
    public float Alpha
    {
        get => alpha;
        set => Change(ref alpha, Maths.Clamp01(value));
    }

    /// <summary>Whether the widgets below can be used.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            Change(ref isInteractable, value);
            UiSystem.Current.RefreshLooks(Transform);
        }
    }

    /// <summary>Whether what is below takes pointers at all.</summary>
    public bool BlocksRaycasts
    {
        get => blocksRaycasts;
        set => Change(ref blocksRaycasts, value);
    }

    /// <summary>Groups further up have no effect here.</summary>
    public bool IgnoresParentGroups
    {
        get => ignoresParentGroups;
        set => Change(ref ignoresParentGroups, value);
    }

    protected override void OnEnabled()
    {
        UiRect.Of(this).Group = this;
        MarkDirty();
    }

    protected override void OnDisabled()
    {
        UiRect.Of(this).Group = null;
        MarkDirty();
    }

    /// <summary>The opacity that the groups on an object and above it leave it, 0 to 1.</summary>
    public static float AlphaOf(SceneObject thing) => Combine(thing.Transform).Alpha;

    /// <summary>What the groups on an object and above it come to.</summary>
    internal static (float Alpha, bool IsInteractable, bool BlocksRaycasts) Combine(Transform? place)
    {
        var (alpha, interactable, blocks) = (1f, true, true);
        for (; place is not null; place = place.Parent)
        {
            if ((place.Follower as UiRect)?.Group is { } group)
            {
                alpha *= group.alpha;
                interactable &= group.isInteractable;
                blocks &= group.blocksRaycasts;
                if (group.ignoresParentGroups)
                {
                    break;
                }
            }
        }

        return (alpha, interactable, blocks);
    }

    private void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            MarkDirty();
        }
    }

    private void MarkDirty() => UiSystem.Current.Changed(UiRect.Of(this));
}
