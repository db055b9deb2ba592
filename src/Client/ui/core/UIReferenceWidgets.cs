namespace FleetClient;

public static class UIReferenceWidgets
{
    /// <summary>The widget that a template has under this name; none, with a line in the log, without it.</summary>
    public static T? Need<T>(this UIReference? widgets, string name) where T : class
    {
        if (widgets?.GetComponentByName(name) is T widget)
        {
            return widget;
        }

        Logger.LogErrorUnlimited($"\"{widgets?.Owner.Name}\" has no {typeof(T).Name} named \"{name}\".");
        return null;
    }
}
