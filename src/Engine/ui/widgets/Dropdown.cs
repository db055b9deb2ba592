namespace FleetEngine;

/// <summary>One choice of a <see cref="Dropdown"/>.</summary>
public record struct DropdownOption(string Text, Sprite? Sprite = null)
{
    public static implicit operator DropdownOption(string text) => new(text);
}

/// <summary>
/// Shows the chosen one of several options and, when clicked, a list of all. The list is a copy of a template: an
/// inactive object somewhere in which lies one <see cref="Toggle"/> with a label, the pattern for all rows.
/// </summary>
[Authored]
public class Dropdown : Selectable, IPointerClickHandler
{
    private int value;
    private List<DropdownOption> options = [];
    private DropdownList? list;

    /// <summary>Told after another option was chosen, except by <see cref="SetSilently"/>.</summary>
    public event Action<int>? ValueChanged;

    /// <summary>Call <see cref="RefreshShown"/> after a change of the list itself.</summary>
    public List<DropdownOption> Options
    {
        get => options;
        set
        {
            options = value;
            RefreshShown();
        }
    }

    /// <summary>The number of the chosen option.</summary>
    public int Value
    {
        get => value;
        set => Set(value, isSilent: false);
    }

    public SceneObject? Template { get; set; }

    /// <summary>Shows the text of the chosen option.</summary>
    public Label? Caption { get; set; }

    public Image? CaptionImage { get; set; }

    public bool IsOpen => Exists(list);

    public void SetSilently(int newValue) => Set(newValue, isSilent: true);

    public void RemoveAllListeners() => ValueChanged = null;

    public void RefreshShown()
    {
        var shown = value >= 0 && value < options.Count ? options[value] : default;
        if (Exists(Caption))
        {
            Caption.Text = shown.Text;
        }

        if (Exists(CaptionImage))
        {
            CaptionImage.Sprite = shown.Sprite;
            CaptionImage.Enabled = shown.Sprite is not null;
        }
    }

    public void Open()
    {
        if (CanInteract && !IsOpen && Exists(Template) && options.Count > 0)
        {
            list = DropdownList.Open(this, Template);
        }
    }

    public void Close()
    {
        if (Exists(list))
        {
            Destroy(list.Owner);
            list = null;
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer) => Open();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        value = Limit(value);
        RefreshShown();
    }

    protected override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    private int Limit(int newValue) => Math.Clamp(newValue, 0, Math.Max(0, options.Count - 1));

    private void Set(int newValue, bool isSilent)
    {
        newValue = IsSetUp ? Limit(newValue) : newValue;
        if (newValue == value)
        {
            return;
        }

        value = newValue;
        RefreshShown();
        if (!isSilent)
        {
            Callbacks.Raise(ValueChanged, value);
        }
    }
}
