/*
 * Fills a canvas with sample controls for looking at and trying out by hand. Open lays out one
 * panel with a row of three columns, and hands each column to a helper that adds its controls from
 * top to bottom. AddStates gets the panel itself instead, because its strip is anchored to the
 * bottom edge and is not a fourth column. State such as the press count lives in locals captured
 * by the callbacks, so it starts afresh whenever the page is opened.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>All widgets in all states.</summary>
internal sealed class WidgetPage : UiPage
{
    public override string Title => "UI: widgets";

    public override int Order => 11;

    protected override void Open(Canvas canvas)
    {
        var panel = UiKit.Panel(canvas);
        panel.UiRect.Fill(60f, 60f, 60f, 60f);
        panel.Owner.AddComponent<SlidingPanel>();

        var columns = UiKit.Row(panel, 60f);
        columns.UiRect.Fill(48f, 48f, 48f, 48f);
        (columns.ChildAnchor, columns.ExpandsWidth, columns.ExpandsHeight) = (TextAnchor.UpperLeft, true, true);
        AddButtons(UiKit.Column(columns));
        AddValueControls(UiKit.Column(columns));
        GetInputFields(UiKit.Column(columns));
        AddStates(panel);
    }

    private static void AddButtons(ColumnLayout column)
    {
        UiKit.Text(column, "Buttons 按钮", UiTheme.TitleSize);
        var pressCount = 0;
        // Declared before the button because the callback captures it, but created after the
        // buttons so that it stands below them. The callback runs on a press, when the label has
        // long been assigned.
        Label? counter = null;
        UiKit.Button(column, "Launch fleet 出击", () => counter!.Text = $"Pressed {++pressCount} times");
        UiKit.Button(column, "Attention 注意", null, UiTheme.Warning);
        UiKit.Button(column, "Attack 攻击", null, UiTheme.Enemy);
        UiKit.Button(column, "Not now 不可用").IsInteractable = false;
        counter = UiKit.Text(column, "Pressed 0 times", UiTheme.SmallSize);
        counter.Color = UiTheme.SecondaryText;

        UiKit.Toggle(column, "Sound 声音", isOn: true);
        UiKit.Toggle(column, "Disabled 禁用", isOn: true).IsInteractable = false;
    }

    private static void AddValueControls(ColumnLayout column)
    {
        UiKit.Text(column, "Values 数值", UiTheme.TitleSize);
        // The three toggles below share this group and just one of them starts on, to show an
        // exclusive choice.
        var group = column.Owner.AddComponent<ToggleGroup>();
        var row = UiKit.Row(column);
        UiKit.Toggle(row, "Low", isOn: true, group);
        UiKit.Toggle(row, "Middle", isOn: false, group);
        UiKit.Toggle(row, "High", isOn: false, group);

        var volumeLabel = UiKit.Text(column, "Volume 40", UiTheme.SmallSize);
        var progress = UiKit.Progress(column, 0.4f, UiTheme.Warning);
        var slider = UiKit.Slider(column, 0f, 100f, 40f);
        slider.IsWhole = true;
        slider.ValueChanged += value =>
        {
            volumeLabel.Text = $"Volume {value}";
            // The slider runs from 0 to 100 and the bar from 0 to 1, so 40 becomes 0.4, the value
            // the bar starts with.
            UiKit.SetProgress(progress, value / 100f);
        };
        UiKit.Slider(column, 0f, 1f, 0.7f).IsInteractable = false;
        UiKit.Dropdown(column, "Frigate 护卫舰", "Destroyer 驱逐舰", "Cruiser 巡洋舰", "Carrier 航母", "Battleship 战列舰",
            "Flagship 旗舰", "Titan 泰坦");
    }

    /// <summary>Adds a button for each state, with fixed colours.</summary>
    private static void AddStates(Component panel)
    {
        var row = UiKit.Row(panel);
        row.UiRect.SetAnchors(Vector2.Zero, Vector2.UnitX);
        (row.UiRect.Pivot, row.UiRect.SizeDelta) = (Vector2.Zero, new Vector2(-96f, UiTheme.ControlHeight));
        row.UiRect.AnchoredPosition = new Vector2(48f, 48f);
        foreach (var state in Enum.GetValues<WidgetState>())
        {
            var button = UiKit.StretchWidth(UiKit.Button(row, $"{state}"));
            // Without this, the button's own transition would compete with the fixed tint set
            // below, and the samples would change under the pointer.
            button.Transition = StateTransition.None;
            button.IsInteractable = state != WidgetState.Disabled;
            button.TargetGraphic!.Tint = UiTheme.States.GetColor(state);
        }
    }

    private static void GetInputFields(ColumnLayout column)
    {
        UiKit.Text(column, "Input 输入", UiTheme.TitleSize);
        UiKit.Input(column, "Name 名字");
        UiKit.Input(column, "Password 密码", isMasked: true).SetSilently("secret");
        // Has an explicit line break and a long second line, to show both ways in which text gets
        // a new line.
        UiKit.Input(column, "Message 消息", hasManyLines: true)
            .SetSilently("Several lines\n可以写很多行的文字，写到行末会自动换行。");
        var disabledField = UiKit.Input(column, "Disabled");
        disabledField.SetSilently("Can't be changed 不可编辑");
        disabledField.IsInteractable = false;
    }
}
