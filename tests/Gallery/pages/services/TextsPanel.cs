/*
 * Collects all texts in both languages up front and shows a window of twelve rows on them. Only
 * one language can be loaded at a time, so OnCreated loads English, copies it, and then loads
 * Chinese, which also leaves the client in its default language. Typing an id calls Show, which
 * only reads the copied list.
 */
using FleetEngine;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>Texts by id, in Chinese and English side by side.</summary>
internal sealed class TextsPanel : Component
{
    private const int RowCount = 12;

    /// <summary>
    /// Sorted by id, which Show relies on to find its first row.
    /// </summary>
    private readonly List<(int Id, string Chinese, string English)> texts = [];
    private readonly List<(Label Id, Label Chinese, Label English)> rows = [];

    protected override void OnCreated()
    {
        var column = UiKit.Column(this, spacing: 20f);
        column.UiRect.Fill(40f, 30f, 40f, 30f);
        UiKit.Text(column, "Texts 文本", UiTheme.TitleSize);
        var field = UiKit.Input(column, $"{TextIdDefine.Id_UtilCS_Text_0}");
        // Input that is not a number, including an empty field, counts as 0 and shows the list
        // from its start.
        field.ValueChanged += text => Show(int.TryParse(text, out var startId) ? startId : 0);
        for (var i = 0; i < RowCount; i++)
        {
            var row = UiKit.Row(column, height: -1f);
            rows.Add((Cell(row, 100f), Cell(row, 300f), Cell(row, 390f)));
            (rows[i].Id.Color, rows[i].Id.Wraps) = (UiTheme.SecondaryText, false);
        }

        ClientServicesHost.LoadTexts("en");
        // The result is not needed: the first lookup after LoadTexts makes the manager load its
        // table, so that TextCategory.Instance is set below.
        LanguageManager.Instance.GetText(0);
        foreach (var id in TextCategory.Instance!.GetAll().Keys.Order())
        {
            // The Chinese text stays empty until the second pass below, which keeps the order and
            // the ids.
            texts.Add(((int)id, "", LanguageManager.Instance.GetText((int)id)));
        }

        ClientServicesHost.LoadTexts("");
        for (var i = 0; i < texts.Count; i++)
        {
            texts[i] = texts[i] with { Chinese = LanguageManager.Instance.GetText(texts[i].Id) };
        }

        Show(TextIdDefine.Id_UtilCS_Text_0);
    }

    private static Label Cell(Component row, float width) =>
        UiKit.SetPreferredSize(UiKit.Text(row, "", UiTheme.SmallSize), width, -1f);

    /// <summary>Shows the texts from an id on.</summary>
    private void Show(int startId)
    {
        // Finds the first id that is not smaller, so a gap leads to the next text: with ids 10 and
        // 20, entering 15 starts at 20. The result is -1 beyond the last id, and all rows go
        // blank.
        var firstIndex = texts.FindIndex(text => text.Id >= startId);
        for (var i = 0; i < rows.Count; i++)
        {
            // Rows past the end get a default tuple, with id 0 and null strings, which the lines
            // below turn into empty labels.
            var text = firstIndex >= 0 && firstIndex + i < texts.Count ? texts[firstIndex + i] : default;
            rows[i].Id.Text = text.Id == 0 ? "" : $"{text.Id}";
            (rows[i].Chinese.Text, rows[i].English.Text) = (text.Chinese ?? "", text.English ?? "");
        }
    }
}
