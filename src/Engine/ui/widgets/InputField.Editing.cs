/*
 * Turns keyboard and pointer input into changes of the editor, which holds text, caret and anchor.
 * FrameUpdate writes typed text, then reads keys, and finally compares the text with its earlier
 * state, so that several edits in a frame lead to one refresh and one ValueChanged from here.
 * Typed and pasted text both pass through Write, which applies the validator and the length limit.
 * ShowCaret carries the editor's caret and selection over to the drawn caret and scrolls the text
 * to it.
 */
using System.Numerics;
using System.Text;

namespace FleetEngine;

/// <summary>Keyboard and pointer input.</summary>
public partial class InputField
{
    private InputCaret? caret;

    private static bool IsShiftHeld => IsModifierActive(Key.LeftShift) || IsModifierActive(Key.RightShift);

    private static bool IsCommandHeld =>
        IsModifierActive(Key.LeftControl) || IsModifierActive(Key.RightControl) || IsModifierActive(Key.LeftCommand)
            || IsModifierActive(Key.RightCommand);

    /// <summary>
    /// True if a modifier key is held, or was pressed or released since the last frame: it may have been held only until the
    /// other key was pressed.
    /// </summary>
    private static bool IsModifierActive(Key key) =>
        Input.IsHeld(key) || Input.IsPressedOrRepeated(key) || Input.WasReleased(key);

    public void FrameUpdate()
    {
        // A field reached with Tab may get its own update later in the same frame. Without this
        // check it would read the same Tab and move on again.
        if (!IsEditing || WasJustFocused)
        {
            return;
        }

        var previousText = editor.Text;
        // Write deletes the selection even if there is nothing to add, so it must not run in
        // frames without typing. Letters typed with Control or Command are shortcuts, not text.
        if (Input.TypedText.Length > 0 && !IsCommandHeld)
        {
            Write(Input.TypedText);
        }

        var selection = (editor.Caret, editor.Anchor);
        // While an input method composes text, keys such as Enter and the arrows belong to it.
        if (!Input.IsComposing)
        {
            ReadKeys();
        }

        if (editor.Text != previousText)
        {
            Show();
            Callbacks.Raise(ValueChanged, Text);
        }
        else if (selection != (editor.Caret, editor.Anchor))
        {
            ShowCaret();
        }
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        if (!CanInteract)
        {
            return;
        }

        // Has to be read before BeginEdit, which selects the whole text. Only a press during
        // editing places the caret; the first one keeps that selection.
        var wasEditing = IsEditing;
        BeginEdit();
        if (wasEditing)
        {
            editor.MoveTo(GetTextIndex(pointer), IsShiftHeld);
            ShowCaret();
        }
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!IsEditing || pointer.ClickCount < 2)
        {
            return;
        }

        if (pointer.ClickCount == 2)
        {
            editor.SelectWord(GetTextIndex(pointer));
        }
        else
        {
            editor.SelectAll();
        }

        ShowCaret();
    }

    public virtual void OnPotentialDrag(PointerEvent pointer) => pointer.UsesDragThreshold = true;

    /// <summary>Selects from the position of the press. If the press started editing, it has selected the whole text.</summary>
    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (IsEditing)
        {
            // The pointer has already left the press position when a drag begins. The fixed end of
            // the selection is set there, and OnDrag moves the other end.
            editor.MoveTo(GetTextIndex(pointer, pointer.PressPosition), IsShiftHeld);
        }
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsEditing)
        {
            editor.MoveTo(GetTextIndex(pointer), extendsSelection: true);
            ShowCaret();
        }
    }

    private void ReadKeys()
    {
        var (isShiftHeld, isCommandHeld) = (IsShiftHeld, IsCommandHeld);
        if (Input.IsPressedOrRepeated(Key.Left) || Input.IsPressedOrRepeated(Key.Right))
        {
            editor.MoveCaret(Input.IsPressedOrRepeated(Key.Left) ? -1 : 1, isCommandHeld, isShiftHeld);
        }

        if (Input.IsPressedOrRepeated(Key.Home) || Input.IsPressedOrRepeated(Key.End))
        {
            editor.MoveTo(Input.IsPressedOrRepeated(Key.Home) ? 0 : Text.Length, isShiftHeld);
        }

        if (HasManyLines && (Input.IsPressedOrRepeated(Key.Up) || Input.IsPressedOrRepeated(Key.Down)))
        {
            editor.MoveTo(IndexInNextLine(Input.IsPressedOrRepeated(Key.Up) ? 1 : -1), isShiftHeld);
        }

        if (Input.IsPressedOrRepeated(Key.Backspace) || Input.IsPressedOrRepeated(Key.Delete))
        {
            editor.Delete(Input.IsPressedOrRepeated(Key.Backspace) ? -1 : 1, isCommandHeld);
        }

        if (isCommandHeld)
        {
            ReadCommands();
        }

        if (Input.IsPressedOrRepeated(Key.Enter))
        {
            Enter();
        }
        else if (Input.IsPressedOrRepeated(Key.Tab))
        {
            FocusNextField(isShiftHeld ? -1 : 1);
        }
        else if (Input.WasPressed(Key.Escape))
        {
            // Restored before Deselect, so that EditEnded gets the old text. FrameUpdate then
            // notices the difference, updates the label and raises ValueChanged.
            editor.Text = originalText;
            Deselect();
        }
    }

    private void ReadCommands()
    {
        if (Input.IsPressedOrRepeated(Key.A))
        {
            editor.SelectAll();
        }

        if ((Input.IsPressedOrRepeated(Key.C) || Input.IsPressedOrRepeated(Key.X)) && editor.HasSelection && !isMasked)
        {
            App.Clipboard = editor.Selection;
            if (Input.IsPressedOrRepeated(Key.X))
            {
                // Inserting nothing removes the selection.
                editor.Insert("");
            }
        }

        if (Input.IsPressedOrRepeated(Key.V))
        {
            Write(App.Clipboard);
        }
    }

    private void Enter()
    {
        // With Control or Command held, Enter submits a multi-line text too.
        if (HasManyLines && !IsCommandHeld)
        {
            Write("\n");
            return;
        }

        Callbacks.Raise(Submitted, Text);
        Deselect();
    }

    private void Deselect()
    {
        EndEdit();
        // A handler of EditEnded may have selected another object, which must stay selected.
        if (UiEvents.Selected == Owner)
        {
            UiEvents.Select(null);
        }
    }

    /// <summary>Inserts text character by character, as far as the validator and the length limit allow.</summary>
    private void Write(string addedText)
    {
        // The selection goes first so that it doesn't count towards the limit: with a limit of 5
        // and "hello" selected, typing "x" gives "x".
        if (editor.HasSelection)
        {
            editor.Insert("");
        }

        foreach (var character in addedText.Replace("\r", "").EnumerateRunes())
        {
            // A line break counts as a control character, hence the exception. In a single-line
            // field, pasting "a", a line break and "b" gives "ab".
            if (character.Value == '\n' && !HasManyLines || Rune.IsControl(character) && character.Value != '\n')
            {
                continue;
            }

            var characters = character.ToString();
            // The limit counts UTF-16 units but is checked for a whole rune: with 4 of 5 units
            // used, an emoji of two units doesn't fit, and the rest of the text is dropped with
            // it.
            if (CharacterLimit > 0 && editor.Text.Length + characters.Length > CharacterLimit)
            {
                return;
            }

            foreach (var typedCharacter in characters)
            {
                // Without a validator, the character is taken as it is. A rejected one ends only
                // its own rune; the loop goes on with the next, so the rest of a pasted text still
                // gets in.
                var validated = Validator?.Invoke(editor.Text, editor.Caret, typedCharacter) ?? typedCharacter;
                if (validated == '\0')
                {
                    break;
                }

                editor.Insert(validated.ToString());
            }
        }
    }

    private int GetTextIndex(PointerEvent pointer) => GetTextIndex(pointer, pointer.Position);

    /// <summary>
    /// Falls back to the end of the text if there is no label or the point can't be converted.
    /// </summary>
    private int GetTextIndex(PointerEvent pointer, Vector2 screen) =>
        Exists(textLabel) && textLabel.UiRect.TryGetLocalPoint(screen, pointer.PressCamera, out var point)
            ? textLabel.Arrange().GetIndexAt(point - textLabel.TopLeft)
            : Text.Length;

    private int IndexInNextLine(int lineStep)
    {
        if (!Exists(textLabel))
        {
            return editor.Caret;
        }

        var layout = textLabel.Arrange();
        var area = layout.GetCaretRect(editor.Caret);
        // Y points up and the caret's rectangle starts at its bottom. With a height of 20, a step
        // of 1 looks 30 higher, in the middle of the line above, and -1 looks 10 lower, in the
        // middle of the line below.
        return layout.GetIndexAt(new Vector2(area.X, area.Y + area.Height * (0.5f + lineStep)));
    }

    private void ShowCaret()
    {
        if (!Exists(textLabel))
        {
            return;
        }

        // Created on first use, so a field that was never edited has no caret object. Later it is
        // only switched on and off.
        if (!Exists(caret) && IsEditing)
        {
            var caretObject = new SceneObject("Caret", textLabel.Transform) { IsHidden = true };
            caret = caretObject.AddComponent<InputCaret>();
            // The caret must cover exactly the label's rect, because it draws the label's layout
            // positions from its own top left corner.
            caret.UiRect.Fill();
        }

        if (Exists(caret))
        {
            caret.Enabled = IsEditing;
            caret.Show(textLabel, editor.Caret, editor.Anchor);
        }

        ScrollToCaret(textLabel);
    }

    /// <summary>Scrolls the text so that the caret is visible.</summary>
    private void ScrollToCaret(Label label)
    {
        if (label.UiRect.Parent is not { RectMask: not null } window)
        {
            return;
        }

        var area = label.Arrange().GetCaretRect(IsEditing ? editor.Caret : 0);
        var rect = label.UiRect;
        // Distances of the caret from the left and top edge of the window; negative if it lies
        // outside that edge.
        var leftOverflow = rect.Transform.LocalPosition.X + rect.Rect.X + area.X - window.Rect.X;
        var topOverflow = window.Rect.Max.Y - (rect.Transform.LocalPosition.Y + rect.Rect.Max.Y + area.Y + area.Height);
        // Moves only as far as needed. In a window 200 wide, a caret at 250 needs 253 with its
        // width, so the text moves 53 to the left.
        var x = HasManyLines ? 0f : MathF.Max(0f, -leftOverflow) - MathF.Max(0f, leftOverflow + InputCaret.Width - window.Width);
        var y = !HasManyLines ? 0f : MathF.Max(0f, topOverflow + area.Height - window.Height) - MathF.Max(0f, -topOverflow);
        // After editing, the area is that of index 0: the text returns to its start if that is
        // hidden.
        if (!IsEditing)
        {
            (x, y) = (MathF.Max(0f, -leftOverflow), HasManyLines ? -MathF.Max(0f, -topOverflow) : 0f);
        }

        rect.AnchoredPosition += new Vector2(x, y);
    }
}
