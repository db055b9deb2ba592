namespace Orv;

/// <summary>Entry point of the framework.</summary>
public static class Entry
{
    /// <summary>
    /// Registers the update callbacks, finds all systems and handlers, and publishes <see cref="EventType.AppStart"/>.
    /// </summary>
    public static void Start(bool isSkillTest)
    {
        try
        {
            CodeLoader.Instance.Update += Game.Update;
            CodeLoader.Instance.FixedUpdate += Game.FixedUpdate;
            CodeLoader.Instance.LateUpdate += Game.LateUpdate;
            CodeLoader.Instance.OnApplicationQuit += Game.Close;
            Game.EventSystem.LoadClasses(CodeLoader.Instance.Assemblies);
            Game.EventSystem.Publish(new EventType.AppStart { isSkillTest = isSkillTest });
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}
