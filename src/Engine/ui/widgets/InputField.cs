using System.Diagnostics.CodeAnalysis;

namespace FleetEngine;

/// <summary>Validates an added character. Returns it, a replacement, or '\0' to reject it.</summary>
public delegate char InputValidator(string text, int position, char added);

/// <summary>
/// Text input field. A click starts editing. Tab moves to the next field. Enter, Escape or a click elsewhere ends editing;
/// Escape also restores the previous text.
/// </summary>
[Authored]
public partial class InputField : Selectable, IPointerClickHandler, IPotentialDragHandler, IBeginDragHandler, IDragHandler,
    IFrameUpdate
{
    private const char MaskCharacter = '•';

    private readonly TextEditor editor = new();
    private Label? textLabel;
    private Graphic? placeholder;
    private bool isMasked;
    private string originalText = "";

    /// <summary>Raised after every change of the text, except by <see cref="SetSilently"/>.</summary>
    public event Action<string>? ValueChanged;

    /// <summary>Raised when editing ends for any reason.</summary>
    public event Action<string>? EditEnded;

    /// <summary>Raised when the user presses Enter, before <see cref="EditEnded"/>.</summary>
    public event Action<string>? Submitted;

    [AllowNull]
    public string Text
    {
        get => editor.Text;
        set => SetText(value ?? "", isSilent: false);
    }

    /// <summary>
    /// Label that shows the text. To make it scroll, put it below an object with a <see cref="RectMask"/>.
    /// </summary>
    public Label? TextLabel
    {
        get => textLabel;
        set
        {
            textLabel = value;
            Show();
        }
    }

    /// <summary>Graphic that is visible while the text is empty.</summary>
    public Graphic? Placeholder
    {
        get => placeholder;
        set
        {
            placeholder = value;
            Show();
        }
    }

    /// <summary>True for passwords: shows dots instead of characters and disables copying.</summary>
    public bool IsMasked
    {
        get => isMasked;
        set
        {
            isMasked = value;
            Show();
        }
    }

    /// <summary>True for multi-line text. Enter then inserts a line break instead of ending the input.</summary>
    public bool HasManyLines { get; set; }

    /// <summary>Maximum number of characters; 0 for no limit.</summary>
    public int CharacterLimit { get; set; }

    public InputValidator? Validator { get; set; }

    /// <summary>True while the field receives keyboard input.</summary>
    public bool IsEditing { get; private set; }

    /// <summary>True while any input field receives keyboard input. Ignore keyboard shortcuts then.</summary>
    public static bool IsAnyEditing =>
        EngineObject.Exists(UiEvents.Selected) && UiEvents.Selected.GetComponent<InputField>() is { IsEditing: true };

    public void SetSilently(string text) => SetText(text, isSilent: true);

    public void RemoveAllListeners() => (ValueChanged, EditEnded, Submitted) = (null, null, null);

    /// <summary>Starts editing and selects the whole text.</summary>
    public void BeginEdit()
    {
        if (CanInteract && !IsEditing)
        {
            if (IsAnyEditing)
            {
                focusFrame = Clock.Frame;
            }

            UiEvents.Select(Owner);
            IsEditing = true;
            originalText = Text;
            editor.SelectAll();
            ShowCaret();
        }
    }

    /// <summary>Inserts text at the caret as if it was typed, also if editing has ended, and continues editing.</summary>
    public void Insert(string added)
    {
        if (!IsEditing)
        {
            var index = editor.Caret;
            BeginEdit();
            editor.MoveTo(index, extendsSelection: false);
        }

        Write(added);
        Show();
        Callbacks.Raise(ValueChanged, Text);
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
