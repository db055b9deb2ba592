namespace FleetEngine;

/// <summary>Controls alpha and interaction of all UI objects below it.</summary>
[Authored]
public sealed class CanvasGroup : Component
{
    private float alpha = 1f;
    private bool isInteractable = true;
    private bool blocksRaycasts = true;
    private bool ignoresParentGroups;

    /// <summary>Opacity from 0 to 1, which multiplies the alpha of everything below.</summary>
    public float Alpha
    {
        get => alpha;
        set => Change(ref alpha, Maths.Clamp01(value));
    }

    /// <summary>True if widgets below can be used. False disables all of them.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            Change(ref isInteractable, value);
            UiSystem.Current.RefreshWidgetStates(Transform);
        }
    }

    /// <summary>True if objects below receive pointer events. False makes the events pass through.</summary>
    public bool BlocksRaycasts
    {
        get => blocksRaycasts;
        set => Change(ref blocksRaycasts, value);
    }

    /// <summary>True to ignore the canvas groups of parent objects.</summary>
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

    /// <summary>Combined alpha of the canvas groups on an object and its parents, 0 to 1.</summary>
    public static float AlphaOf(SceneObject sceneObject) => Combine(sceneObject.Transform).Alpha;

    /// <summary>Combines the canvas groups on an object and its parents.</summary>
    internal static (float Alpha, bool IsInteractable, bool BlocksRaycasts) Combine(Transform? transform)
    {
        var (alpha, interactable, blocks) = (1f, true, true);
        for (; transform is not null; transform = transform.Parent)
        {
            if ((transform.Observer as UiRect)?.Group is { } group)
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

    private void MarkDirty() => UiSystem.Current.MarkChanged(UiRect.Of(this));
}
