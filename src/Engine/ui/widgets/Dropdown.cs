namespace FleetEngine;

/// <summary>An option of a <see cref="Dropdown"/>.</summary>
public record struct DropdownOption(string Text, Sprite? Sprite = null)
{
    public static implicit operator DropdownOption(string text) => new(text);
}

/// <summary>
/// Shows the selected option, and a list of all options when clicked. The list is created from a template: an inactive
/// object that contains a <see cref="Toggle"/> with a label, which is copied for each row.
/// </summary>
[Authored]
public class Dropdown : Selectable, IPointerClickHandler
{
    private int value;
    private List<DropdownOption> options = [];
    private DropdownList? list;

    /// <summary>Raised after the selection changed, except by <see cref="SetSilently"/>.</summary>
    public event Action<int>? ValueChanged;

    /// <summary>Options to choose from. Call <see cref="RefreshShown"/> after changing items of the list.</summary>
    public List<DropdownOption> Options
    {
        get => options;
        set
        {
            options = value;
            RefreshShown();
        }
    }

    /// <summary>Index of the selected option.</summary>
    public int Value
    {
        get => value;
        set => Set(value, isSilent: false);
    }

    public SceneObject? Template { get; set; }

    /// <summary>Label that shows the selected option.</summary>
    public Label? Caption { get; set; }

    public Image? CaptionImage { get; set; }

    public bool IsOpen => Exists(list);

    public void SetSilently(int newValue) => Set(newValue, isSilent: true);

    public void RemoveAllListeners() => ValueChanged = null;

    public void RefreshShown()
    {
        var selectedOption = value >= 0 && value < options.Count ? options[value] : default;
        if (Exists(Caption))
        {
            Caption.Text = selectedOption.Text;
        }

        if (Exists(CaptionImage))
        {
            CaptionImage.Sprite = selectedOption.Sprite;
            CaptionImage.Enabled = selectedOption.Sprite is not null;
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
        value = ClampIndex(value);
        RefreshShown();
    }

    protected override void OnDisabled()
    {
        Close();
        base.OnDisabled();
    }

    private int ClampIndex(int newValue) => Math.Clamp(newValue, 0, Math.Max(0, options.Count - 1));

    private void Set(int newValue, bool isSilent)
    {
        newValue = IsSetUp ? ClampIndex(newValue) : newValue;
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
