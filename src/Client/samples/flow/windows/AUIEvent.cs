namespace Orv;

/// <summary>Opens and closes the windows of the type that its <see cref="UIEventAttribute"/> names.</summary>
public abstract class AUIEvent
{
    /// <summary>Builds the window below the component; none when that fails and has been reported.</summary>
    public abstract OrvTask<UI?> OnCreate(UIComponent uiComponent, UILayer uiLayer);

    /// <summary>Lets go of what the window took. The window itself ends by itself.</summary>
    public abstract void OnRemove(UIComponent uiComponent);
}
