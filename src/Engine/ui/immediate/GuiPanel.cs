using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Immediate-mode UI panel for developer tools. <see cref="DrawGui"/> requests all controls in every frame; they appear in
/// a column. Results of user input are one frame late.
/// </summary>
public abstract class GuiPanel : Component, ILateUpdate
{
    private const int Order = 28000;

    private Gui? gui;
    private Canvas? canvas;

    /// <summary>Upper left corner of the column, in units from the upper left corner of the screen, y down.</summary>
    protected virtual Vector2 Corner => new(20f, 20f);

    protected virtual float Width => 520f;

    protected abstract void DrawGui(Gui gui);

    public void LateUpdate()
    {
        if (gui is null || !Exists(canvas))
        {
            canvas = UiKit.Canvas($"Controls of {Name}", order: Order);
            var column = UiKit.Column(canvas, 8f);
            column.UiRect.PlaceAt(Vector2.UnitY, Corner * new Vector2(1f, -1f), new Vector2(Width, 0f));
            column.Owner.AddComponent<SizeFitter>().Vertical = SizeFit.Preferred;
            gui = new Gui(column);
        }

        gui.BeginFrame();
        DrawGui(gui);
        gui.EndFrame();
    }

    protected override void OnEnabled() => Show(true);

    protected override void OnDisabled() => Show(false);

    protected override void OnDestroyed() => Destroy(canvas?.Owner);

    private void Show(bool isShown)
    {
        if (Exists(canvas))
        {
            canvas.Owner.Active = isShown;
        }
    }
}
