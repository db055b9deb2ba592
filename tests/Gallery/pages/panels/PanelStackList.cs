/*
 * Provides the controls of the stack page: a row per sample with buttons to raise and close it,
 * and a text that lists the open panels. Show must be called once with the samples; until then
 * there is nothing to draw into. A panel is opened asynchronously, filled in the callback and then
 * animated by setting UIState. Closing only starts the hide animation, and FinishAnimation closes
 * the container when that ends.
 */
using System.Numerics;
using System.Text;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Gallery.Pages;

/// <summary>Buttons that open, raise and close sample panels as scripts do, and a list of the open ones.</summary>
internal sealed class PanelStackList : Component, IFrameUpdate
{
    /// <summary>
    /// Cleared and reused, because the text is rebuilt every frame.
    /// </summary>
    private readonly StringBuilder lines = new();
    private UIManage[] samples = [];
    private Label? stackLabel;

    private static UIManagerBase Panels => UIManagerBase.Instance;

    /// <summary>
    /// Needs at least two samples, because the second one is opened right away.
    /// </summary>
    public void Show(UIManage[] panels)
    {
        samples = panels;
        var column = UiKit.Column(this, padding: 30f);
        column.UiRect.Fill();
        foreach (var sample in samples)
        {
            var row = UiKit.Row(column);
            UiKit.StretchWidth(UiKit.Text(row, $"{sample.layer}  {sample.name}"));
            UiKit.SetPreferredSize(UiKit.Button(row, "▲", () => ShowOnTop(sample)), 90f, UiTheme.ControlHeight);
            UiKit.SetPreferredSize(UiKit.Button(row, "×", () => Close(sample.panelId)), 90f, UiTheme.ControlHeight);
        }

        stackLabel = UiKit.Text(column, "", UiTheme.SmallSize);
        ShowOnTop(samples[1]);
    }

    public void FrameUpdate()
    {
        lines.Clear();
        // Polling the manager picks up every change of order or state, whoever caused it. The
        // highest panel comes first.
        foreach (var panel in Panels.GetAllPanelContainers().OrderByDescending(static panel => panel.SortingOrder))
        {
            // A panel counts as covered when its root is on another layer than the UI layer, the
            // only one that the UI camera draws.
            var isVisible = panel.RootTran.Owner.Layer == Define.LayerIntUI;
            lines.AppendLine($"{panel.SortingOrder,5}  {GetName(panel)}  {panel.UIState}{(isVisible ? "" : "  (covered)")}");
        }

        stackLabel?.Text = lines.ToString();
    }

    private void ShowOnTop(UIManage sample)
    {
        // An active panel is only raised. Opening it again would run FillPanel once more and add
        // its click handlers a second time.
        if (Panels.GetPanelCtrl(sample.panelId) is { IsActve: true })
        {
            Panels.ToTop(sample.panelId);
            return;
        }

        Panels.OpenAsync(sample.panelId, panel =>
        {
            // The callbacks and the content are in place before ShowAnim is set, so the animation
            // starts with a filled panel.
            panel.OnLogicAnimCompleted = isShown => FinishAnimation(panel, isShown);
            panel.SetMaskClickCallback(() => Close(panel.PanelId));
            FillPanel(panel, sample);
            panel.UIState = UIState.ShowAnim;
        });
    }

    private static void FinishAnimation(PanelContainer panel, bool isShown)
    {
        panel.UIState = isShown ? UIState.Show : UIState.Hide;
        if (!isShown)
        {
            Panels.ClosePanelContainer(panel.PanelId);
        }
    }

    private void FillPanel(PanelContainer panel, UIManage sample)
    {
        // Wraps around: with six samples, the last one at index 5 leads to (5 + 1) % 6 = 0, the
        // first.
        var nextSample = samples[(Array.IndexOf(samples, sample) + 1) % samples.Length];
        var frame = panel.RootTran.GetComponent<PanelFrame>();
        frame?.Title = sample.name!;
        if (sample.fullScreen == 0 && frame?.Body is { } body)
        {
            // The last digit of the id staggers the windows so that they don't cover each other
            // exactly: 902 moves by (140, -72) and 903 by (210, -108). Full-screen panels stay in
            // place.
            UiRect.Of(body).AnchoredPosition += new Vector2(sample.panelId % 10 * 70f, sample.panelId % 10 * -36f);
        }

        Find<TextCus>(panel, "txtState")?.text = $"Layer {sample.layer}, order {panel.SortingOrder}";
        if (Find<ButtonCus>(panel, "btnNext") is { } button)
        {
            button.Caption = nextSample.name!;
            button.Clicked += () => ShowOnTop(nextSample);
        }

        Find<ButtonCus>(panel, "btnClose")?.Clicked += () => Close(panel.PanelId);
        Find<ButtonCus>(panel, "btnBack")?.Clicked += () => Close(panel.PanelId);
    }

    /// <summary>
    /// The name is checked first, because window and screen templates go through the same FillPanel
    /// and need not have the same controls. A control of another type also gives null.
    /// </summary>
    private static T? Find<T>(PanelContainer panel, string name) where T : Component =>
        panel.UIReference?.UIInfoDic.ContainsKey(name) == true ? panel.UIReference.GetComponentByName(name) as T : null;

    /// <summary>
    /// Inactive or unknown panels are ignored. The container stays open until the hide animation
    /// has finished.
    /// </summary>
    private static void Close(int panelId)
    {
        if (Panels.GetPanelCtrl(panelId) is { IsActve: true } panel)
        {
            panel.UIState = UIState.HideAnim;
        }
    }

    /// <summary>
    /// Panels that aren't among the samples are listed by their id.
    /// </summary>
    private string GetName(PanelContainer panel) =>
        samples.FirstOrDefault(sample => sample.panelId == panel.PanelId)?.name ?? $"{panel.PanelId}";
}
