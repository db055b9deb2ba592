/*
 * Drives one text field with simulated touches, keys and typed text, and checks its text, its
 * editing state and the events it raises. The constructor places the field in the lower left of
 * the canvas and logs its ValueChanged and EditEnded events in one list, so a test can compare
 * their order as well as their text. Type and PressKey feed the simulated input and then run the
 * frames in which the field reads it. Input given straight to ui.Input waits for the next frame,
 * which is how tests make several inputs arrive together.
 */
using System.Numerics;

namespace FleetEngine.Tests;

public sealed class InputFieldTests : IDisposable
{
    private readonly UiFixture ui = new();
    private readonly InputField field;
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so entries of one test can't reach
    /// another.
    /// </summary>
    private readonly List<string> calls = [];

    public InputFieldTests()
    {
        field = UiKit.Input(ui.Canvas, "hint");
        // Covers x 0 to 300 and y 0 to 76, so a tap at 50, 30 hits the field and one at 800, 300
        // misses it.
        field.UiRect().PlaceAt(Vector2.Zero, Vector2.Zero, new Vector2(300f, 76f));
        field.ValueChanged += text => calls.Add($"changed {text}");
        field.EditEnded += text => calls.Add($"ended {text}");
        ui.Host.RunFrames();
    }

    public void Dispose() => ui.Dispose();

    [Fact]
    public void ClickStartsEditingAndEnterOrAnotherClickEndsIt()
    {
        // The field isn't being edited yet, so this must leave no entry in the list compared
        // below.
        Type("not yet");
        ui.Tap(50f, 30f);
        Assert.True(field.IsEditing && InputField.IsAnyEditing);
        Type("舰队 one");
        PressKey(Key.Enter);
        Assert.Equal(["changed 舰队 one", "ended 舰队 one"], calls);
        Assert.False(InputField.IsAnyEditing);

        // The pause keeps the next tap from forming a double click with the previous one. That tap
        // selects the old text, so x replaces it and the event reports x alone.
        ui.Host.RunFrames(30);
        ui.Tap(50f, 30f);
        Type("x");
        ui.Tap(800f, 300f);
        Assert.Equal(["changed x", "ended x"], calls[2..]);

        ui.Host.RunFrames(30);
        ui.Tap(50f, 30f);
        Type("y");
        // Enter and a click elsewhere keep the new text, while Escape brings back the x that was
        // there when editing began.
        PressKey(Key.Escape);
        Assert.Equal("x", field.Text);
    }

    /// <summary>
    /// Tab and typing may arrive in the same frame. No letter of a password may land in the previous, readable field.
    /// </summary>
    [Fact]
    public void TabMovesThroughTheEnabledFieldsOfAPanel()
    {
        var disabledField = UiKit.Input(ui.Canvas, "closed");
        disabledField.IsInteractable = false;
        var passwordField = UiKit.Input(ui.Canvas, "password");
        var otherPanel = new SceneObject("Other", ui.Canvas.Transform).AddComponent<Canvas>();
        otherPanel.OverridesSorting = true;
        UiKit.Input(otherPanel, "elsewhere");

        ui.Tap(50f, 30f);
        // No frame runs between this and the Tab press, which puts both into one frame. Tab then
        // passes over the disabled field.
        ui.Input.TypeText("captain");
        PressKey(Key.Tab);
        Type("stars");
        Assert.Equal(("captain", "stars"), (field.Text, passwordField.Text));

        // Shift+Tab goes back to the first field and selects its text, so admiral replaces
        // captain. Of the two Tabs that follow, the first reaches the password field and the
        // second wraps round to the start, because the field on the other canvas belongs to
        // another panel.
        PressKey(Key.Tab, Key.LeftShift);
        Type("admiral");
        PressKey(Key.Tab);
        PressKey(Key.Tab);
        Assert.Equal(("admiral", true), (field.Text, field.IsEditing));
    }

    /// <summary>The same key press must not submit the next field as well.</summary>
    [Fact]
    public void EnterCanGoOnToTheNextField()
    {
        var passwordField = UiKit.Input(ui.Canvas, "password");
        field.Submitted += _ => passwordField.BeginEdit();
        passwordField.Submitted += text => calls.Add($"login {text}");
        ui.Tap(50f, 30f);
        PressKey(Key.Enter);
        Type("stars");
        // Typing stars adds no entry, because ValueChanged is logged for the first field only. A
        // login entry here would mean that one Enter had submitted both fields.
        Assert.Equal(["ended "], calls);
        PressKey(Key.Enter);
        Assert.Equal("login stars", calls[^1]);
    }

    [Fact]
    public void TextTypedInTheFrameOfTheClickIsNotLost()
    {
        ui.Input.TypeText("a");
        ui.Tap(50f, 30f);
        Type("b");
        Assert.Equal("ab", field.Text);
    }

    [Fact]
    public void KeysMoveTheCaretSelectAndDelete()
    {
        ui.Tap(50f, 30f);
        Type("one two 🚀");
        // The rocket takes two chars in a C# string, a surrogate pair, and one Backspace must
        // remove both.
        PressKey(Key.Backspace);
        Assert.Equal("one two ", field.Text);

        // Delete turns "one two " into "ne two ", Shift+Right selects the n, and the typed O
        // replaces it.
        PressKey(Key.Home);
        PressKey(Key.Delete);
        PressKey(Key.Right, Key.LeftShift);
        Type("O");
        Assert.Equal("Oe two ", field.Text);

        PressKey(Key.End);
        // Removes the last word together with the space after it, so "Oe two " becomes "Oe ".
        PressKey(Key.Backspace, Key.LeftControl);
        Assert.Equal("Oe ", field.Text);

        // A double click selects a word, a triple click everything. Releasing a drag doesn't count as a click.
        Type("to go");
        ui.Host.RunFrames(30);
        // This drag ends where the taps follow. If its release counted as a click, the second tap
        // would be the third click, and "we" would replace the whole text instead of "Oe".
        ui.Touch(200f, 30f);
        ui.Touch(25f, 30f);
        ui.LiftFinger();
        ui.Tap(25f, 30f);
        ui.Tap(25f, 30f);
        Type("we");
        Assert.Equal("we to go", field.Text);
        ui.Tap(25f, 30f);
        Type("-");
        Assert.Equal("-", field.Text);

        // In a long frame, Shift is released together with the arrow key.
        ui.Input.Press(Key.LeftShift);
        ui.Host.RunFrames();
        ui.Input.Release(Key.LeftShift);
        // Left goes down in the frame in which Shift is released. It must still select the "-", or
        // typing would give "+-".
        PressKey(Key.Left);
        Type("+");
        Assert.Equal("+", field.Text);
    }

    [Fact]
    public void FirstDragSelectsFromItsStart()
    {
        field.SetSilently("one two three");
        // The field isn't being edited when the drag begins. Selecting everything, as a click
        // does, would leave just "-"; the letters before x 60 must stay.
        ui.Touch(60f, 30f);
        ui.Touch(290f, 30f);
        ui.LiftFinger();
        Type("-");
        Assert.StartsWith("on", field.Text);
        Assert.EndsWith("-", field.Text);
    }

    /// <summary>A button beside the field inserts text, such as an emoji. Pressing it ends editing.</summary>
    [Fact]
    public void InsertedTextIsFollowedByTyping()
    {
        ui.Tap(50f, 30f);
        Type("one two");
        // Puts the caret before "two". The field must remember it after editing ends: Insert gives
        // "one and two", and the typed word goes in behind the insertion.
        PressKey(Key.Left, Key.LeftControl);
        ui.Tap(800f, 300f);
        field.Insert("and ");
        Type("then ");
        Assert.Equal("one and then two", field.Text);
    }

    [Fact]
    public void KeysOfAnInputMethodDontEditFinishedText()
    {
        ui.Tap(50f, 30f);
        Type("舰");
        // No text arrives with these keys, so they belong to an unfinished composition, and its
        // Backspace and Left must leave 舰 alone.
        foreach (var key in new[] { Key.N, Key.U, Key.Backspace, Key.I, Key.Left })
        {
            PressKey(key);
        }

        ui.Input.TypeText("你");
        // This Enter comes in the same frame as the composed character and only confirms it, so
        // editing goes on. The next Backspace acts on the field again.
        PressKey(Key.Enter);
        Assert.Equal((true, "舰你"), (field.IsEditing, field.Text));
        PressKey(Key.Backspace);
        Assert.Equal("舰", field.Text);

        // A click elsewhere ends editing, but not the composition. Only when the window loses the focus are its letters dropped.
        PressKey(Key.N);
        PressKey(Key.U);
        ui.Tap(800f, 300f);
        ui.Host.RunFrames(30);
        ui.Tap(50f, 30f);
        PressKey(Key.Backspace);
        Assert.Equal("舰", field.Text);
        var window = (HeadlessWindow)ui.Host.Engine.Window;
        window.IsFocused = false;
        ui.Host.RunFrames();
        window.IsFocused = true;
        PressKey(Key.Backspace);
        Assert.Equal("", field.Text);
    }

    /// <summary>On Linux, an input method delays text by a frame even while it is switched off.</summary>
    [Fact]
    public void DelayedTextLosesNoKeys()
    {
        ui.Tap(50f, 30f);
        // The key goes down a frame before its text, which then arrives together with Enter.
        // Unlike the Enter that confirms a composition, this one must end editing, with the letter
        // kept.
        ui.Input.Press(Key.A);
        ui.Host.RunFrames();
        ui.Input.TypeText("a");
        PressKey(Key.Enter);
        Assert.Equal((false, "a"), (field.IsEditing, field.Text));
    }

    [Fact]
    public void MaskedTextCannotBeCopied()
    {
        ui.Tap(50f, 30f);
        Type("fleet");
        PressKey(Key.A, Key.LeftControl);
        PressKey(Key.X, Key.LeftControl);
        Assert.Equal(("", "fleet"), (field.Text, App.Clipboard));
        PressKey(Key.V, Key.LeftControl);
        PressKey(Key.V, Key.LeftControl);
        Assert.Equal("fleetfleet", field.Text);

        field.IsMasked = true;
        Assert.Equal("••••••••••", field.TextLabel!.Text);
        PressKey(Key.A, Key.LeftControl);
        // The clipboard still holds "fleet" from the cut, so it is emptied first; otherwise a
        // refused copy would look like a successful one.
        App.Clipboard = "";
        PressKey(Key.C, Key.LeftControl);
        Assert.Equal("", App.Clipboard);
    }

    [Fact]
    public void InputFieldAppliesLimitAndValidator()
    {
        field.CharacterLimit = 4;
        // Returning '\0' rejects a character. Rejected ones don't use up the limit: a, b, the line
        // break and c are dropped, 1 to 4 fill the four places, and 5 no longer fits.
        field.Validator = static (_, _, typedCharacter) => char.IsDigit(typedCharacter) ? typedCharacter : '\0';
        ui.Tap(50f, 30f);
        Type("a1b2\n3c45");
        Assert.Equal("1234", field.Text);
    }

    [Fact]
    public void TheTextScrollsWithTheCaret()
    {
        ui.Tap(50f, 30f);
        Type(new string('m', 60));
        var text = field.TextLabel!.UiRect;
        var viewport = text.Parent!;
        // Index 60 is the caret behind the last letter. Adding the label's position and its rect's
        // left edge converts the caret into the viewport's coordinates, where it must lie inside
        // the visible part.
        var caretX = text.Transform.LocalPosition.X + text.Rect.X + field.TextLabel.Arrange().GetCaretRect(60).X;
        Assert.InRange(caretX, viewport.Rect.X, viewport.Rect.Max.X);

        PressKey(Key.Home);
        Assert.Equal(0f, text.AnchoredPosition.X, 1);
    }

    private void Type(string text)
    {
        ui.Input.TypeText(text);
        ui.Host.RunFrames();
    }

    /// <summary>
    /// The key and its modifier go down in the same frame and come up in the next. Text queued
    /// before the call is read in the frame of the press.
    /// </summary>
    private void PressKey(Key key, Key modifier = Key.None)
    {
        if (modifier != Key.None)
        {
            ui.Input.Press(modifier);
        }

        ui.Input.Press(key);
        ui.Host.RunFrames();
        ui.Input.Release(key);
        ui.Input.Release(modifier);
        ui.Host.RunFrames();
    }
}
