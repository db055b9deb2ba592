namespace Orv;

/// <summary>Creates and removes the windows of the type named by its <see cref="UIEventAttribute"/>.</summary>
public abstract class AUIEvent
{
    /// <summary>
    /// Creates the window as a child of the component. Null if that has failed; the error was already reported.
    /// </summary>
    public abstract OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer);

    /// <summary>Releases the window's resources. The window itself is destroyed by the caller.</summary>
    public abstract void OnRemove(UIComponent uiComponent);
}
