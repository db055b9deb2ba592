/*
 * Opens and closes a panel of 300 widgets through the UI manager. It first compares opening with a
 * plain instantiation of the same template, then checks what repeated openings leave behind.
 * StartManagers sets up the panel table, the managers and the root that receives the panels, and
 * the engine's frames drive their updates. The managers are reached through static instances, so
 * Run destroys them at the end.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient.Bench;

/// <summary>
/// Opening a UI panel (baseline: instantiate its template), and objects and memory that closed panels leave behind.
/// </summary>
public sealed class PanelBenchmark : IBenchmark
{
    private const int PanelId = 901;
    private const int WidgetCount = 300;
    private const int Openings = 100;

    private static UIManagerBase Panels => UIManagerBase.Instance;

    public void Run(ResultTable table)
    {
        using var folder = new TemporaryFolder();
        using var engine = new EngineHost(new EngineServices { Folders = Folders.CreateSubfolders(folder.Path) });
        var template = BuildTemplate();
        // The asset path must equal resNameFull in StartManagers, since the panel is found by that
        // name.
        using var asset = new TemporaryAsset("Assets/Panel.prefab", template, folder.Path);
        var root = StartManagers(engine);

        // The clean-up runs after either side. It closes the panel and also removes the baseline's
        // copies from the root, so each round starts with an empty root.
        table.MeasureRatio(
            $"opening a panel of {WidgetCount} widgets, against instantiating its template", 1.3,
            static () => OpenPanel(), () => SceneObject.Instantiate(template, root.Transform), 60, () =>
            {
                Panels.ClosePanelContainer(PanelId);
                Clear(root);
                engine.RunFrames(1);
            });

        // The first openings fill object pools, which keep their memory.
        OpenAndClose(engine, 3 * Openings);
        var memory = GC.GetTotalMemory(forceFullCollection: true);
        OpenAndClose(engine, Openings);
        // A forced collection on both sides of the 100 openings leaves only memory that is still
        // referenced. The difference can be negative, which is shown as 0, and the integer
        // division drops fractions: 250 bytes in total appear as 2 each.
        memory = GC.GetTotalMemory(forceFullCollection: true) - memory;
        table.Add(
            $"{Openings} openings and closings leave behind",
            $"{root.Transform.ChildCount} objects, {Tweens.Count} tweens, {Math.Max(0, memory) / Openings} bytes each",
            "0 objects, 0 tweens, 0 bytes");
        Panels.Destroy();
        UIManageStorage.Instance.Destroy();
        EventManager.Instance.Destroy();
    }

    /// <summary>
    /// Takes a panel through its whole life: 20 frames for the show animation, 20 for the hide
    /// animation, and 2 after closing so that pending work can finish before anything is counted.
    /// </summary>
    private static void OpenAndClose(EngineHost engine, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var panel = OpenPanel();
            engine.RunFrames(20);
            panel.UIState = UIState.HideAnim;
            engine.RunFrames(20);
            Panels.ClosePanelContainer(PanelId);
            engine.RunFrames(2);
        }
    }

    private static PanelContainer OpenPanel()
    {
        var panel = Panels.Open(PanelId)!;
        // Moves the panel on to its resting state when an animation ends. It is set before the
        // state changes, so that even an animation that ends at once finds it.
        panel.OnLogicAnimCompleted = isShown => panel.UIState = isShown ? UIState.Show : UIState.Hide;
        panel.UIState = UIState.ShowAnim;
        return panel;
    }

    private static SceneObject StartManagers(EngineHost engine)
    {
        var panelTable = new UIManageCategory();
        panelTable.list.Add(new UIManage
        {
            panelId = PanelId, layer = 1, needAlphaAnim = 1, resNameFull = "Assets/Panel.prefab",
        });
        panelTable.EndInit();
        EventManager.Instance.Init();
        UIManageStorage.Instance.Init();
        var root = UiKit.Canvas("UIRoot").Owner;
        Panels.Init(root);
        engine.AddSystem(FramePhase.Update, Panels.Update);
        return root;
    }

    private static void Clear(SceneObject root)
    {
        // Goes backwards, because destroying a child moves the later ones to lower indices.
        for (var i = root.Transform.ChildCount - 1; i >= 0; i--)
        {
            EngineObject.DestroyNow(root.Transform.GetChild(i).Owner);
        }
    }

    private static SceneObject BuildTemplate()
    {
        var template = SceneObject.CreateTemplate("panel");
        template.AddComponent<Canvas>();
        UiRect.Of(template).Fill();
        for (var i = 0; i < WidgetCount; i++)
        {
            var widget = new SceneObject($"widget {i}", template.Transform);
            // Places 20 widgets per row. Widget 45 is in column 5 of row 2, at (500, 120), and
            // gets text because 45 is divisible by 3. In total there are 100 texts and 200 images.
            UiRect.Of(widget).PlaceAt(Vector2.Zero, new Vector2(i % 20 * 100, i / 20 * 60), new Vector2(90f, 50f));
            if (i % 3 == 0)
            {
                widget.AddComponent<TextCus>().Text = "text";
            }
            else
            {
                widget.AddComponent<ImageCus>();
            }
        }

        return template;
    }
}
