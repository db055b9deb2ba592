namespace FleetClient;

public static class UIReferenceExtensions
{
    /// <summary>Returns a component of a template by name. Logs an error and returns null if it doesn't exist.</summary>
    public static T? Find<T>(this UIReference? widgets, string name) where T : class
    {
        if (widgets?.GetComponentByName(name) is T widget)
        {
            return widget;
        }

        Logger.LogErrorUnlimited($"\"{widgets?.Owner.Name}\" has no {typeof(T).Name} named \"{name}\".");
        return null;
    }
}
