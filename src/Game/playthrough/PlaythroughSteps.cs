namespace FleetClient.Game;

/// <summary>
/// What stations are made of. Things on the screen are named as in their templates, with as much of the path as tells
/// them apart: "btnClose", "SettingPanel/btnClose".
/// </summary>
internal static class PlaythroughSteps
{
    /// <summary>Waits until this is in sight, stands still and nothing covers it.</summary>
    public static Func<Visitor, Task> See(string name) => visitor => visitor.See(name);

    public static Func<Visitor, Task> Press(string name) => visitor => visitor.Press(name);

    /// <summary>Fills in a field and presses Return, which logs in where it is a password.</summary>
    public static Func<Visitor, Task> Write(string name, string text) => visitor => visitor.Write(name, text);

    public static Func<Visitor, Task> Watch(float seconds) => _ => Visitor.Rest(seconds);

    /// <summary>Two quick taps show the way out for a moment.</summary>
    public static async Task SkipFilm(Visitor visitor)
    {
        const string WayOut = "VideoPanel/ButtonClose";
        while (ScreenQuery.Find(WayOut, toTouch: true) is null)
        {
            await visitor.Press("VideoPanel/Button");
        }

        await visitor.Press(WayOut);
    }
}
