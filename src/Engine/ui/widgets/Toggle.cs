namespace FleetEngine;

/// <summary>A switch that each click turns over. Its check graphic is seen while it is on.</summary>
[Authored]
public class Toggle : Selectable, IPointerClickHandler
{
    private bool isOn;
    private ToggleGroup? group;
    private Graphic? check;

    /// <summary>Told after the state changed, except by <see cref="SetSilently"/>.</summary>
    public event Action<bool>? ValueChanged;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, isSilent: false);
    }

    /// <summary>Of the toggles in a group, one at most is on.</summary>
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

    /// <summary>The mark that shows the state.</summary>
    public Graphic? Check
    {
        get => check;
        set
        {
            check = value;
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

    /// <summary>After each change of the state, silent ones and those by the group included.</summary>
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
        if (isOn == value || !value && group is { } held && held.Holds(this))
        {
            return;
        }

        if (value && IsActiveAndEnabled)
        {
            // The old one goes off, and tells so, before the new one is on.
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
        if (!Exists(check))
        {
            return;
        }

        Tweens.Kill(check);
        var shown = check;
        var tint = shown.Tint with { A = isOn ? 1f : 0f };
        if (isInstant || !shown.IsActiveAndEnabled)
        {
            shown.Tint = tint;
        }
        else
        {
            Tweens.To(() => shown.Tint, value => shown.Tint = value, tint, Colors.FadeSeconds)
                .SetClock(TweenClock.Real).SetId(shown).SetOwner(shown);
        }
    }
}
