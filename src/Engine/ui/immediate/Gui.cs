namespace FleetEngine;

/// <summary>
/// Immediate-mode controls of a <see cref="GuiPanel"/>. Controls are reused as long as they are requested in the same order
/// as in the previous frame.
/// </summary>
public sealed class Gui
{
    private readonly Component column;
    private readonly List<Control> controls = [];
    private Component place;
    private int next;

    internal Gui(Component column) => (this.column, place) = (column, column);

    /// <returns>True if the button was clicked since the last frame.</returns>
    public bool Button(string text)
    {
        var control = Next<Button>(static (parent, control) =>
            UiKit.Stretched(UiKit.Button(parent, "", () => control.WasUsed = true)));
        control.Write(text);
        return control.TakeUse();
    }

    public void Label(string text) =>
        Next<Label>(static (parent, _) => UiKit.Text(parent, "", UiTheme.SmallSize)).Write(text);

    /// <returns>The given value, or the new one if the user moved the slider.</returns>
    public float Slider(float value, float minimum, float maximum)
    {
        var control = Next<Slider>(static (parent, control) =>
        {
            var created = UiKit.Slider(parent, 0f, 1f, 0f);
            created.ValueChanged += _ => control.WasUsed = true;
            return created;
        });
        var slider = (Slider)control.Widget;
        if (control.TakeUse())
        {
            return slider.Value;
        }

        (slider.Minimum, slider.Maximum) = (minimum, maximum);
        slider.SetSilently(value);
        return value;
    }

    /// <returns>The given value, or its opposite if the user clicked the toggle.</returns>
    public bool Toggle(bool value, string text)
    {
        var control = Next<Toggle>(static (parent, control) =>
        {
            var created = UiKit.Toggle(parent, "");
            created.ValueChanged += _ => control.WasUsed = true;
            return created;
        });
        control.Write(text);
        var toggle = (Toggle)control.Widget;
        if (control.TakeUse())
        {
            return toggle.IsOn;
        }

        toggle.SetSilently(value);
        return value;
    }

    public void Space(float units) => UiKit.Sized(
        Next<HitArea>(static (parent, _) => new SceneObject("Space", parent.Transform).AddComponent<HitArea>()).Widget,
        units, units);

    /// <summary>
    /// Places the following controls in a row, until the returned object is disposed. Call it in a "using" statement.
    /// </summary>
    public RowEnd Row()
    {
        place = Next<RowLayout>(static (parent, _) => UiKit.Row(parent, 8f)).Widget;
        return new RowEnd(this);
    }

    internal void Begin() => (next, place) = (0, column);

    internal void End() => Drop(next);

    private Control Next<T>(Func<Component, Control, T> make) where T : Component
    {
        if (next < controls.Count && (controls[next].Widget is not T || controls[next].Parent != place))
        {
            // The controls have changed, so create this one and all following ones again.
            Drop(next);
        }

        if (next == controls.Count)
        {
            var control = new Control(place);
            control.Widget = make(place, control);
            controls.Add(control);
        }

        return controls[next++];
    }

    private void Drop(int first)
    {
        for (var i = first; i < controls.Count; i++)
        {
            EngineObject.Destroy(controls[i].Widget.Owner);
        }

        controls.RemoveRange(first, controls.Count - first);
    }

    public readonly ref struct RowEnd(Gui gui)
    {
        public void Dispose() => gui.place = gui.column;
    }

    private sealed class Control(Component parent)
    {
        private Label? label;

        public Component Parent { get; } = parent;

        public Component Widget { get; set; } = parent;

        public bool WasUsed { get; set; }

        public bool TakeUse()
        {
            var used = WasUsed;
            WasUsed = false;
            return used;
        }

        public void Write(string text)
        {
            label ??= Widget.Owner.GetComponentInChildren<Label>()!;
            label.Text = text;
        }
    }
}
