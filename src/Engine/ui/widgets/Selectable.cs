namespace FleetEngine;

public enum WidgetState
{
    Normal,
    Highlighted,
    Pressed,
    Selected,
    Disabled,
}

/// <summary>How a widget shows its state.</summary>
public enum StateTransition
{
    None,

    /// <summary>Changes the tint of the target graphic.</summary>
    Colors,

    /// <summary>Changes the sprite of the target image.</summary>
    Pictures,
}

/// <summary>Sprites of a widget by state. Null uses the image's own sprite.</summary>
public record struct StateSprites
{
    public Sprite? Highlighted;
    public Sprite? Pressed;
    public Sprite? Selected;
    public Sprite? Disabled;

    public readonly Sprite? GetSprite(WidgetState state) => state switch
    {
        WidgetState.Highlighted => Highlighted,
        WidgetState.Pressed => Pressed,
        WidgetState.Selected => Selected,
        WidgetState.Disabled => Disabled,
        _ => null,
    };
}

/// <summary>Tints of a widget by state. Multiplied with the colour of the graphic.</summary>
public record struct StateColors()
{
    public Color Normal = Color.White;
    public Color Highlighted = new(0.96f, 0.96f, 0.96f);
    public Color Pressed = new(0.78f, 0.78f, 0.78f);
    public Color Selected = new(0.96f, 0.96f, 0.96f);
    public Color Disabled = new(0.78f, 0.78f, 0.78f, 0.5f);

    /// <summary>Duration of the transition in seconds. The pressed state appears immediately.</summary>
    public float FadeSeconds = 0.1f;

    public readonly Color GetColor(WidgetState state) => state switch
    {
        WidgetState.Highlighted => Highlighted,
        WidgetState.Pressed => Pressed,
        WidgetState.Selected => Selected,
        WidgetState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>
/// Base class of all widgets. Handles the enabled state and reactions to the pointer. Override <see cref="ShowState"/> to
/// customise the appearance.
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
    private StateSprites stateSprites;
    private Graphic? targetGraphic;

    /// <summary>Raised after the state changed, to update other objects.</summary>
    public event Action<WidgetState>? StateShown;

    /// <summary>
    /// Enabled state of the widget itself. Canvas groups can disable it as well; see <see cref="CanInteract"/>.
    /// </summary>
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

    /// <summary>True if the widget can be used, considering its canvas groups.</summary>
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

    /// <summary>Sprites by state. Used only with <see cref="StateTransition.Pictures"/>.</summary>
    public StateSprites Pictures
    {
        get => stateSprites;
        set
        {
            stateSprites = value;
            Show(State, isInstant: true);
        }
    }

    /// <summary>Graphic that shows the state. Defaults to the graphic on the same object.</summary>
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

    /// <summary>Updates the appearance after something around the widget changed, such as a canvas group.</summary>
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
    /// True after the widget was enabled for the first time. Until then, values aren't clamped, because their limits may be
    /// set later.
    /// </summary>
    protected bool IsSetUp { get; private set; }

    /// <summary>True if the widget has a special appearance while selected.</summary>
    protected virtual bool ShowsSelection => false;

    /// <summary>Changes the appearance to that of a state.</summary>
    protected virtual void ShowState(WidgetState state, bool isInstant)
    {
        if (Transition == StateTransition.Pictures)
        {
            Image?.StateSprite = stateSprites.GetSprite(state);
            return;
        }

        if (Transition != StateTransition.Colors || TargetGraphic is not { } graphic)
        {
            return;
        }

        Tweens.Kill(this);
        var tint = colors.GetColor(state);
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
