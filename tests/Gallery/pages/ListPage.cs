/*
 * Fills a panel with a scrolling list of ship rows, all created in one go when the page opens.
 * Open lays out the panel, title and list, and AddRow builds each row with a button, three labels
 * and a bar. What a row shows is computed from its number alone, so the list is the same each
 * time.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>A list of 1,000 rows that all exist at once, without recycling.</summary>
internal sealed class ListPage : UiPage
{
    private static readonly string[] shipClasses = ["Frigate 护卫舰", "Destroyer 驱逐舰", "Cruiser 巡洋舰", "Carrier 航母"];

    public override string Title => "UI: list of 1,000 rows";

    public override int Order => 12;

    protected override void Open(Canvas canvas)
    {
        var panel = UiKit.Panel(canvas);
        panel.UiRect.PlaceAt(new Vector2(0.5f), Vector2.Zero, new Vector2(1500f, 1050f));
        panel.Owner.AddComponent<SlidingPanel>();
        var title = UiKit.Text(panel, "Fleet register 舰队名册", UiTheme.TitleSize);
        title.UiRect.PlaceAt(new Vector2(0f, 1f), new Vector2(48f, -32f), new Vector2(1000f, 64f));

        var list = UiKit.List(panel, spacing: 6f);
        // Rows of 84 units with gaps of 6 come to about 90,000 units, of which the list shows
        // roughly ten rows at a time.
        UiRect.Of(list).Fill(48f, 48f, 40f, 128f);
        for (var i = 1; i <= 1000; i++)
        {
            AddRow(list.Content!, i);
        }
    }

    private static void AddRow(UiRect content, int number)
    {
        var row = new SceneObject($"Row {number}", content.Transform).AddComponent<PanelShape>();
        (row.Color, row.Border, row.Cuts) = (UiTheme.Inset, UiTheme.Border with { A = 0.5f }, UiTheme.ControlCuts);
        row.Owner.AddComponent<Button>().Colors = UiTheme.States;
        UiKit.SetPreferredSize(row, -1f, 84f);

        var rankLabel = UiKit.Text(row, $"{number}", UiTheme.BodySize, TextAnchor.MiddleRight);
        rankLabel.UiRect.PlaceAt(new Vector2(0f, 0.5f), Vector2.Zero, new Vector2(100f, 50f));
        rankLabel.Color = UiTheme.SecondaryText;
        // Row numbers start at 1, so the first row takes the second class and row 4 is the first
        // to take index 0.
        var shipClass = $"<color=#8CA3BF>{shipClasses[number % shipClasses.Length]}</color>";
        // Multiplying and taking the remainder scatters the numbers without repeats in this range:
        // row 1 gives 7919 and row 2 gives 15838 - 10007 = 5831.
        var nameLabel = UiKit.Text(row, $"<b>Vessel {number * 7919 % 10007:0000}</b>   {shipClass}");
        nameLabel.UiRect.Fill(140f, 0f, 520f, 0f);

        // The remainder is taken in whole numbers before the division: row 1 gives 0.61 and row 5
        // gives 305 % 100 = 5, so 0.05 and the enemy colour. The values repeat every 100 rows.
        var strength = number * 61 % 100 / 100f;
        var hullBar = UiKit.Progress(row, strength, strength < 0.3f ? UiTheme.Enemy : UiTheme.Accent);
        hullBar.UiRect.PlaceAt(new Vector2(1f, 0.5f), new Vector2(-160f, 0f), new Vector2(320f, 14f));
        var percentText = UiKit.Text(row, $"{strength:0%}", UiTheme.SmallSize, TextAnchor.MiddleRight);
        percentText.UiRect.PlaceAt(new Vector2(1f, 0.5f), new Vector2(-32f, 0f), new Vector2(110f, 50f));
    }
}
