namespace FleetEngine;

/// <summary>
/// Immediate-mode controls of a <see cref="GuiPanel"/>. Controls are reused as long as they are requested in the same order
/// as in the previous frame.
/// </summary>
public sealed class Gui
{
    private readonly Component rootColumn;
    private readonly List<Control> controls = [];
    private Component parent;
    private int nextIndex;

    internal Gui(Component column) => (this.rootColumn, parent) = (column, column);

    /// <returns>True if the button was clicked since the last frame.</returns>
    public bool Button(string text)
    {
        var control = GetOrCreateControl<Button>(static (parent, control) =>
            UiKit.StretchWidth(UiKit.Button(parent, "", () => control.WasUsed = true)));
        control.SetText(text);
        return control.ConsumeUse();
    }

    public void Label(string text) =>
        GetOrCreateControl<Label>(static (parent, _) => UiKit.Text(parent, "", UiTheme.SmallSize)).SetText(text);

    /// <returns>The given value, or the new one if the user moved the slider.</returns>
    public float Slider(float value, float minimum, float maximum)
    {
        var control = GetOrCreateControl<Slider>(static (parent, control) =>
        {
            var created = UiKit.Slider(parent, 0f, 1f, 0f);
            created.ValueChanged += _ => control.WasUsed = true;
            return created;
        });
        var slider = (Slider)control.Widget;
        if (control.ConsumeUse())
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
        var control = GetOrCreateControl<Toggle>(static (parent, control) =>
        {
            var created = UiKit.Toggle(parent, "");
            created.ValueChanged += _ => control.WasUsed = true;
            return created;
        });
        control.SetText(text);
        var toggle = (Toggle)control.Widget;
        if (control.ConsumeUse())
        {
            return toggle.IsOn;
        }

        toggle.SetSilently(value);
        return value;
    }

    public void Space(float units) => UiKit.SetPreferredSize(
        GetOrCreateControl<HitArea>(
            static (parent, _) => new SceneObject("Space", parent.Transform).AddComponent<HitArea>()).Widget,
        units, units);

    /// <summary>
    /// Places the following controls in a row, until the returned object is disposed. Call it in a "using" statement.
    /// </summary>
    public RowScope Row()
    {
        parent = GetOrCreateControl<RowLayout>(static (parent, _) => UiKit.Row(parent, 8f)).Widget;
        return new RowScope(this);
    }

    internal void BeginFrame() => (nextIndex, parent) = (0, rootColumn);

    internal void EndFrame() => Drop(nextIndex);

    private Control GetOrCreateControl<T>(Func<Component, Control, T> create) where T : Component
    {
        if (nextIndex < controls.Count && (controls[nextIndex].Widget is not T || controls[nextIndex].Parent != parent))
        {
            // The controls have changed, so create this one and all following ones again.
            Drop(nextIndex);
        }

        if (nextIndex == controls.Count)
        {
            var control = new Control(parent);
            control.Widget = create(parent, control);
            controls.Add(control);
        }

        return controls[nextIndex++];
    }

    private void Drop(int firstIndex)
    {
        for (var i = firstIndex; i < controls.Count; i++)
        {
            EngineObject.Destroy(controls[i].Widget.Owner);
        }

        controls.RemoveRange(firstIndex, controls.Count - firstIndex);
    }

    public readonly ref struct RowScope(Gui gui)
    {
        public void Dispose() => gui.parent = gui.rootColumn;
    }

    private sealed class Control(Component parent)
    {
        private Label? label;

        public Component Parent { get; } = parent;

        public Component Widget { get; set; } = parent;

        public bool WasUsed { get; set; }

        public bool ConsumeUse()
        {
            var wasUsed = WasUsed;
            WasUsed = false;
            return wasUsed;
        }

        public void SetText(string text)
        {
            label ??= Widget.Owner.GetComponentInChildren<Label>()!;
            label.Text = text;
        }
    }
}
