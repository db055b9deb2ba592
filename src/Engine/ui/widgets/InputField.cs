using System.Diagnostics.CodeAnalysis;

namespace FleetEngine;

/// <summary>Decides on each character that comes in: answers it, another one instead, or '\0' for none.</summary>
public delegate char InputValidator(string text, int position, char added);

/// <summary>
/// A text that the person can write. A click begins, Tab goes on to the next field; Enter, Escape (which
/// brings the old text back) or a click elsewhere ends it.
/// </summary>
[Authored]
public partial class InputField : Selectable, IPointerClickHandler, IPotentialDragHandler, IDragHandler, IFrameUpdate
{
    private const char MaskCharacter = '•';

    private readonly TextEditor editor = new();
    private Label? textLabel;
    private Graphic? placeholder;
    private bool isMasked;
    private string textBefore = "";

    /// <summary>Told after each change of the text, except by <see cref="SetSilently"/>.</summary>
    public event Action<string>? ValueChanged;

    /// <summary>Told when the person has finished, however it ended.</summary>
    public event Action<string>? EditEnded;

    /// <summary>Told before <see cref="EditEnded"/> when the person finished with Enter.</summary>
    public event Action<string>? Submitted;

    [AllowNull]
    public string Text
    {
        get => editor.Text;
        set => SetText(value ?? "", isSilent: false);
    }

    /// <summary>Shows the text. Lives below an object with a <see cref="RectMask"/>, in which it scrolls.</summary>
    public Label? TextLabel
    {
        get => textLabel;
        set
        {
            textLabel = value;
            Show();
        }
    }

    /// <summary>Seen while the text is empty.</summary>
    public Graphic? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    /// <summary>Hides the characters, as for passwords. They can't be copied then.</summary>
    public bool IsMasked
    {
        get => isMasked;
        set
        {
            isMasked = value;
            Show();
        }
    }

    /// <summary>Enter begins a new line instead of ending the edit.</summary>
    public bool HasManyLines { get; set; }

    /// <summary>The most characters; 0 for any number.</summary>
    public int CharacterLimit { get; set; }

    public InputValidator? Validator { get; set; }

    /// <summary>The keyboard goes here.</summary>
    public bool IsEditing { get; private set; }

    /// <summary>True while any field takes what is typed; keys mean nothing else then.</summary>
    public static bool IsAnyEditing =>
        EngineObject.Exists(UiEvents.Selected) && UiEvents.Selected.GetComponent<InputField>() is { IsEditing: true };

    public void SetSilently(string text) => SetText(text, isSilent: true);

    public void RemoveAllListeners() => (ValueChanged, EditEnded, Submitted) = (null, null, null);

    /// <summary>Begins to edit, with all of the text selected.</summary>
    public void BeginEdit()
    {
        if (CanInteract && !IsEditing)
        {
            UiEvents.Select(Owner);
            IsEditing = true;
            textBefore = Text;
            editor.SelectAll();
            ShowCaret();
        }
    }

    public void EndEdit()
    {
        if (IsEditing)
        {
            IsEditing = false;
            ShowCaret();
            Callbacks.Raise(EditEnded, Text);
        }
    }

    public override void OnDeselect()
    {
        base.OnDeselect();
        EndEdit();
    }

    protected override bool ShowsSelection => true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    protected override void OnDisabled()
    {
        EndEdit();
        base.OnDisabled();
    }

    private void SetText(string text, bool isSilent)
    {
        if (text == editor.Text)
        {
            return;
        }

        editor.Text = text;
        Show();
        if (!isSilent)
        {
            Callbacks.Raise(ValueChanged, text);
        }
    }

    private void Show()
    {
        if (Exists(textLabel))
        {
            (textLabel.IsRich, textLabel.Wraps) = (false, HasManyLines);
            textLabel.Text = isMasked ? new string(MaskCharacter, Text.Length) : Text;
        }

        if (Exists(placeholder))
        {
            placeholder.Enabled = Text.Length == 0;
        }

        ShowCaret();
    }
}
