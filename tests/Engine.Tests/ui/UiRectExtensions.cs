/*
 * Gets a component's rect through UiRect.Of, with the namespace written out because the method's
 * name hides the type.
 */
namespace FleetEngine.Tests;

internal static class UiRectExtensions
{
    public static UiRect UiRect(this Component component) => FleetEngine.UiRect.Of(component);
}
