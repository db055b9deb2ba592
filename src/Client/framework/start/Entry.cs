namespace Orv;

/// <summary>The first of the framework's own code to run.</summary>
public static class Entry
{
    /// <summary>
    /// Ties the framework to the application's frames, reads its classes and tells them that it has started.
    /// </summary>
    public static void Start(bool isSkillTest)
    {
        try
        {
            CodeLoader.Instance.Update += Game.Update;
            CodeLoader.Instance.FixedUpdate += Game.FixedUpdate;
            CodeLoader.Instance.LateUpdate += Game.LateUpdate;
            CodeLoader.Instance.OnApplicationQuit += Game.Close;
            Game.EventSystem.Use(CodeLoader.Instance.Modules);
            Game.EventSystem.Publish(new EventType.AppStart { isSkillTest = isSkillTest });
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}
