namespace FleetEngine;

public enum WidgetState
{
    Normal,
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}

/// <summary>How a widget shows its states.</summary>
public enum StateTransition
{
    None,

    /// <summary>Tints the target graphic.</summary>
    Colors,

    /// <summary>Shows another picture in the target image.</summary>
    Pictures,
}

/// <summary>The pictures of a widget. Where one is missing the image shows its own.</summary>
public record struct StatePictures
{
    public Sprite? Highlighted;
    public Sprite? Pressed;
    public Sprite? Selected;
    public Sprite? Disabled;

    public readonly Sprite? Of(WidgetState state) => state switch
    {
        WidgetState.Highlighted => Highlighted,
        WidgetState.Pressed => Pressed,
        WidgetState.Selected => Selected,
        WidgetState.Disabled => Disabled,
        _ => null,
    };
}

/// <summary>The tints of a widget. They multiply the graphic's own colour.</summary>
public record struct StateColors()
{
    public Color Normal = Color.White;
    public Color Highlighted = new(0.96f, 0.96f, 0.96f);
    public Color Pressed = new(0.78f, 0.78f, 0.78f);
    public Color Selected = new(0.96f, 0.96f, 0.96f);
    public Color Disabled = new(0.78f, 0.78f, 0.78f, 0.5f);

    /// <summary>Seconds from one tint to the next. A press shows at once.</summary>
    public float FadeSeconds = 0.1f;

    public readonly Color Of(WidgetState state) => state switch
    {
        WidgetState.Highlighted => Highlighted,
        WidgetState.Pressed => Pressed,
        WidgetState.Selected => Selected,
        WidgetState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>
/// What all widgets have in common: whether they can be used, and a state that follows the pointer. Derived classes
/// show more of the state by overriding <see cref="ShowState"/>.
/// </summary>
[Authored]
public abstract class Selectable : Component,
    IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler, ISelectHandler, IDeselectHandler
{
    private bool isInteractable = true;
    private bool isPointerInside;
    private bool isPointerDown;
    private bool isSelected;
    private StateColors colors = new();
    private StatePictures pictures;
    private Graphic? targetGraphic;

    /// <summary>Told after a change of state; for looks that live outside the widget.</summary>
    public event Action<WidgetState>? StateShown;

    /// <summary>The widget's own switch; the groups around it have a say too.</summary>
    public bool IsInteractable
    {
        get => isInteractable;
        set
        {
            if (isInteractable != value)
            {
                isInteractable = value;
                RefreshLook();
            }
        }
    }

    /// <summary>Whether it can be used now.</summary>
    public bool CanInteract => isInteractable && IsActiveAndEnabled && CanvasGroup.Combine(Transform).IsInteractable;

    public StateTransition Transition { get; set; } = StateTransition.Colors;

    public StateColors Colors
    {
        get => colors;
        set
        {
            colors = value;
            Show(State, isInstant: true);
        }
    }

    /// <summary>Shown by <see cref="StateTransition.Pictures"/>.</summary>
    public StatePictures Pictures
    {
        get => pictures;
        set
        {
            pictures = value;
            Show(State, isInstant: true);
        }
    }

    /// <summary>What the transition acts on: unless set, the graphic beside the widget.</summary>
    public Graphic? TargetGraphic
    {
        get => targetGraphic ??= GetComponent<Graphic>();
        set => targetGraphic = value;
    }

    public Image? Image => TargetGraphic as Image;

    public WidgetState State { get; private set; }

    public virtual void OnPointerEnter(PointerEvent pointer) => Change(ref isPointerInside, true);

    public virtual void OnPointerExit(PointerEvent pointer) => Change(ref isPointerInside, false);

    public virtual void OnPointerDown(PointerEvent pointer) => Change(ref isPointerDown, true);

    public virtual void OnPointerUp(PointerEvent pointer) => Change(ref isPointerDown, false);

    public virtual void OnSelect() => Change(ref isSelected, true);

    public virtual void OnDeselect() => Change(ref isSelected, false);

    /// <summary>Brings the look in line with what may have changed around the widget.</summary>
    public void RefreshLook()
    {
        var state = !CanInteract ? WidgetState.Disabled
            : isPointerDown ? WidgetState.Pressed
            : isSelected && ShowsSelection ? WidgetState.Selected
            : isPointerInside ? WidgetState.Highlighted
            : WidgetState.Normal;
        if (state != State && IsActiveAndEnabled)
        {
            Show(state, isInstant: state == WidgetState.Pressed);
        }
    }

    /// <summary>
    /// Set from the first time on which the widget is on. Until then values are taken as they come: their limits may
    /// follow.
    /// </summary>
    protected bool IsSetUp { get; private set; }

    /// <summary>Whether being selected has a look of its own; most widgets only care where the pointer is.</summary>
    protected virtual bool ShowsSelection => false;

    /// <summary>Makes a state visible.</summary>
    protected virtual void ShowState(WidgetState state, bool isInstant)
    {
        if (Transition == StateTransition.Pictures)
        {
            Image?.StatePicture = pictures.Of(state);
            return;
        }

        if (Transition != StateTransition.Colors || TargetGraphic is not { } graphic)
        {
            return;
        }

        Tweens.Kill(this);
        var tint = colors.Of(state);
        if (isInstant || colors.FadeSeconds <= 0f)
        {
            graphic.Tint = tint;
        }
        else
        {
            Tweens.To(() => graphic.Tint, value => graphic.Tint = value, tint, colors.FadeSeconds)
                .SetClock(TweenClock.Real).SetId(this).SetOwner(graphic);
        }
    }

    protected override void OnEnabled()
    {
        (isPointerInside, isPointerDown, IsSetUp) = (false, false, true);
        Show(CanInteract ? WidgetState.Normal : WidgetState.Disabled, isInstant: true);
    }

    protected override void OnDisabled() => (isPointerInside, isPointerDown, isSelected) = (false, false, false);

    private void Show(WidgetState state, bool isInstant)
    {
        ShowState(state, isInstant);
        State = state;
        Callbacks.Raise(StateShown, state);
    }

    private void Change(ref bool field, bool value)
    {
        field = value;
        RefreshLook();
    }
}
