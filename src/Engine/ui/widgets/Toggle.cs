namespace FleetEngine;

/// <summary>Checkbox or switch. A click changes its state.</summary>
[Authored]
public class Toggle : Selectable, IPointerClickHandler
{
    private bool isOn;
    private ToggleGroup? group;
    private Graphic? checkmark;

    /// <summary>Raised after the state changed, except by <see cref="SetSilently"/>.</summary>
    public event Action<bool>? ValueChanged;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, isSilent: false);
    }

    /// <summary>Group of toggles that this one belongs to, of which only one can be on. Null for none.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            if (IsActiveAndEnabled)
            {
                group?.Add(this);
            }
        }
    }

    /// <summary>Graphic that is visible while the toggle is on.</summary>
    public Graphic? Check
    {
        get => checkmark;
        set
        {
            checkmark = value;
            ShowCheck(isInstant: true);
        }
    }

    public void SetSilently(bool value) => Set(value, isSilent: true);

    public void RemoveAllListeners() => ValueChanged = null;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (CanInteract)
        {
            IsOn = !isOn;
        }
    }

    /// <summary>
    /// Called after every change of the state, including those by <see cref="SetSilently"/> and by the group.
    /// </summary>
    protected virtual void OnSwitched()
    {
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        group?.Add(this);
        ShowCheck(isInstant: true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        group?.Remove(this);
    }

    private void Set(bool value, bool isSilent)
    {
        if (isOn == value || !value && group is { } parentGroup && parentGroup.Contains(this))
        {
            return;
        }

        if (value && IsActiveAndEnabled)
        {
            // Switch off the other toggle first, so that its event is raised before this one's.
            group?.SwitchOffOthers(this, isSilent);
        }

        isOn = value;
        ShowCheck(isSilent);
        OnSwitched();
        if (!isSilent)
        {
            Callbacks.Raise(ValueChanged, value);
        }
    }

    private void ShowCheck(bool isInstant)
    {
        if (!Exists(checkmark))
        {
            return;
        }

        Tweens.Kill(checkmark);
        var checkGraphic = checkmark;
        var tint = checkGraphic.Tint with { A = isOn ? 1f : 0f };
        if (isInstant || !checkGraphic.IsActiveAndEnabled)
        {
            checkGraphic.Tint = tint;
        }
        else
        {
            Tweens.To(() => checkGraphic.Tint, value => checkGraphic.Tint = value, tint, Colors.FadeSeconds)
                .SetClock(TweenClock.Real).SetId(checkGraphic).SetOwner(checkGraphic);
        }
    }
}
