using System.Numerics;
using System.Text;

namespace FleetEngine;

/// <summary>Keyboard and pointer input.</summary>
public partial class InputField
{
    private InputCaret? caret;

    private static bool IsShiftHeld => IsUsed(Key.LeftShift) || IsUsed(Key.RightShift);

    private static bool IsCommandHeld =>
        IsUsed(Key.LeftControl) || IsUsed(Key.RightControl) || IsUsed(Key.LeftCommand) || IsUsed(Key.RightCommand);

    /// <summary>
    /// True if a modifier key is held, or was pressed or released since the last frame: it may have been held only until the
    /// other key was pressed.
    /// </summary>
    private static bool IsUsed(Key key) => Input.IsHeld(key) || Input.IsStruck(key) || Input.WentUp(key);

    public void FrameUpdate()
    {
        if (!IsEditing || WasJustReached)
        {
            return;
        }

        var before = editor.Text;
        if (Input.TypedText.Length > 0 && !IsCommandHeld)
        {
            Write(Input.TypedText);
        }

        var place = (editor.Caret, editor.Anchor);
        if (!Input.IsComposing)
        {
            ReadKeys();
        }

        if (editor.Text != before)
        {
            Show();
            Callbacks.Raise(ValueChanged, Text);
        }
        else if (place != (editor.Caret, editor.Anchor))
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

        var wasEditing = IsEditing;
        BeginEdit();
        if (wasEditing)
        {
            editor.MoveTo(IndexAt(pointer), IsShiftHeld);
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
            editor.SelectWord(IndexAt(pointer));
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
            editor.MoveTo(IndexAt(pointer, pointer.PressPosition), IsShiftHeld);
        }
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (IsEditing)
        {
            editor.MoveTo(IndexAt(pointer), selects: true);
            ShowCaret();
        }
    }

    private void ReadKeys()
    {
        var (shift, command) = (IsShiftHeld, IsCommandHeld);
        if (Input.IsStruck(Key.Left) || Input.IsStruck(Key.Right))
        {
            editor.Step(Input.IsStruck(Key.Left) ? -1 : 1, command, shift);
        }

        if (Input.IsStruck(Key.Home) || Input.IsStruck(Key.End))
        {
            editor.MoveTo(Input.IsStruck(Key.Home) ? 0 : Text.Length, shift);
        }

        if (HasManyLines && (Input.IsStruck(Key.Up) || Input.IsStruck(Key.Down)))
        {
            editor.MoveTo(IndexInNextLine(Input.IsStruck(Key.Up) ? 1 : -1), shift);
        }

        if (Input.IsStruck(Key.Backspace) || Input.IsStruck(Key.Delete))
        {
            editor.Delete(Input.IsStruck(Key.Backspace) ? -1 : 1, command);
        }

        if (command)
        {
            ReadCommands();
        }

        if (Input.IsStruck(Key.Enter))
        {
            Enter();
        }
        else if (Input.IsStruck(Key.Tab))
        {
            SelectNext(shift ? -1 : 1);
        }
        else if (Input.WentDown(Key.Escape))
        {
            editor.Text = textBefore;
            Leave();
        }
    }

    private void ReadCommands()
    {
        if (Input.IsStruck(Key.A))
        {
            editor.SelectAll();
        }

        if ((Input.IsStruck(Key.C) || Input.IsStruck(Key.X)) && editor.HasSelection && !isMasked)
        {
            App.Clipboard = editor.Selection;
            if (Input.IsStruck(Key.X))
            {
                editor.Insert("");
            }
        }

        if (Input.IsStruck(Key.V))
        {
            Write(App.Clipboard);
        }
    }

    private void Enter()
    {
        if (HasManyLines && !IsCommandHeld)
        {
            Write("\n");
            return;
        }

        Callbacks.Raise(Submitted, Text);
        Leave();
    }

    private void Leave()
    {
        EndEdit();
        if (UiEvents.Selected == Owner)
        {
            UiEvents.Select(null);
        }
    }

    /// <summary>Inserts text character by character, as far as the validator and the length limit allow.</summary>
    private void Write(string added)
    {
        if (editor.HasSelection)
        {
            editor.Insert("");
        }

        foreach (var character in added.Replace("\r", "").EnumerateRunes())
        {
            if (character.Value == '\n' && !HasManyLines || Rune.IsControl(character) && character.Value != '\n')
            {
                continue;
            }

            var letters = character.ToString();
            if (CharacterLimit > 0 && editor.Text.Length + letters.Length > CharacterLimit)
            {
                return;
            }

            foreach (var letter in letters)
            {
                var valid = Validator?.Invoke(editor.Text, editor.Caret, letter) ?? letter;
                if (valid == '\0')
                {
                    break;
                }

                editor.Insert(valid.ToString());
            }
        }
    }

    private int IndexAt(PointerEvent pointer) => IndexAt(pointer, pointer.Position);

    private int IndexAt(PointerEvent pointer, Vector2 screen) =>
        Exists(textLabel) && textLabel.UiRect.TryGetLocalPoint(screen, pointer.PressCamera, out var point)
            ? textLabel.Arrange().IndexAt(point - textLabel.TopLeft)
            : Text.Length;

    private int IndexInNextLine(int up)
    {
        if (!Exists(textLabel))
        {
            return editor.Caret;
        }

        var layout = textLabel.Arrange();
        var area = layout.CaretAt(editor.Caret);
        return layout.IndexAt(new Vector2(area.X, area.Y + area.Height * (0.5f + up)));
    }

    private void ShowCaret()
    {
        if (!Exists(textLabel))
        {
            return;
        }

        if (!Exists(caret) && IsEditing)
        {
            var holder = new SceneObject("Caret", textLabel.Transform) { IsHidden = true };
            caret = holder.AddComponent<InputCaret>();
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

        var area = label.Arrange().CaretAt(IsEditing ? editor.Caret : 0);
        var rect = label.UiRect;
        var left = rect.Transform.LocalPosition.X + rect.Rect.X + area.X - window.Rect.X;
        var top = window.Rect.Max.Y - (rect.Transform.LocalPosition.Y + rect.Rect.Max.Y + area.Y + area.Height);
        var x = HasManyLines ? 0f : MathF.Max(0f, -left) - MathF.Max(0f, left + InputCaret.Width - window.Width);
        var y = !HasManyLines ? 0f : MathF.Max(0f, top + area.Height - window.Height) - MathF.Max(0f, -top);
        if (!IsEditing)
        {
            (x, y) = (MathF.Max(0f, -left), HasManyLines ? -MathF.Max(0f, -top) : 0f);
        }

        rect.AnchoredPosition += new Vector2(x, y);
    }
}
