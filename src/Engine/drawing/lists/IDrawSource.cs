namespace FleetEngine;

/// <summary>
/// Something that has things to draw. Each camera asks all sources once a frame, then the screen itself does. Join by
/// <see cref="Graphics.Add"/>. Components that render one thing are better derived from <see cref="Renderer"/>.
/// </summary>
public interface IDrawSource
{
    /// <summary>Adds what this list should show; nothing for a camera that does not see it.</summary>
    void Draw(DrawList list);
}
