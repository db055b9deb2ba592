/*
 * Checks that the controls of a GuiPanel react to taps, by tapping where they should lie and
 * reading the fields that the nested panel sets while drawing.
 */
namespace FleetEngine.Tests;

public sealed class GuiPanelTests : IDisposable
{
    private readonly UiFixture ui = new();

    public void Dispose() => ui.Dispose();

    [Fact]
    public void GuiControlsReactToClicksAndCanBeHidden()
    {
        var panel = new SceneObject("tool").AddComponent<Trial>();
        ui.Host.RunFrames(3);

        // The canvas is 1170 units high and the window 500 pixels, so a unit is 0.43 pixels.
        Press(60f, 60f);
        Assert.True(panel.IsOpen);
        ui.Host.RunFrames(2);
        Press(60f, 144f);
        Assert.True(panel.IsLoud);
        Press(538f, 228f);
        Assert.Equal(10f, panel.Speed);

        Press(60f, 60f);
        ui.Host.RunFrames(2);
        // This is where the toggle was, at (60, 144) in units from the top, so closing the panel
        // must have removed its hit area.
        Assert.Empty(Fingers.GetUiHits(new(25f, 438f)));
    }

    private void Press(float x, float yFromTop)
    {
        // Callers measure from the top in canvas units and Tap from the bottom in pixels: (60, 60)
        // becomes about (25.6, 474.4).
        const float PixelsPerUnit = 500f / 1170f;
        ui.Tap(x * PixelsPerUnit, (1170f - yFromTop) * PixelsPerUnit);
        ui.Host.RunFrames();
    }

    private sealed class Trial : GuiPanel
    {
        public bool IsOpen;
        public bool IsLoud;
        public float Speed = 1f;

        protected override void DrawGui(Gui gui)
        {
            // Controls take the current value and return the new one, so state has to live in
            // fields to last from one drawing to the next.
            if (gui.Button(IsOpen ? "Hide" : "Show"))
            {
                IsOpen = !IsOpen;
            }

            if (IsOpen)
            {
                IsLoud = gui.Toggle(IsLoud, "Loud");
                Speed = gui.Slider(Speed, 0f, 10f);
                gui.Label($"Speed {Speed}");
                using (gui.Row())
                {
                    gui.Button("Back");
                    gui.Button("Next");
                }
            }
        }
    }
}
