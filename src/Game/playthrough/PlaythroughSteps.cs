namespace FleetClient.Game;

/// <summary>
/// Actions for playthrough steps. UI elements are found by their names in the prefabs. Add names of parents if a name isn't
/// unique: "btnClose", "SettingPanel/btnClose".
/// </summary>
internal static class PlaythroughSteps
{
    /// <summary>Waits until an element is visible, has stopped moving and isn't covered.</summary>
    public static Func<Visitor, Task> WaitFor(string name) => visitor => visitor.WaitUntilVisible(name);

    public static Func<Visitor, Task> Press(string name) => visitor => visitor.Press(name);

    /// <summary>Opens a panel of the lobby that has no button yet, because the player is new.</summary>
    public static Func<Visitor, Task> Open(PanelIdEnum panel) => _ =>
    {
        UIManagerCS.Instance.OpenLua((int)panel, []);
        return Task.CompletedTask;
    };

    /// <summary>Enters a text and presses Return. In a password field this also logs in.</summary>
    public static Func<Visitor, Task> Write(string name, string text) => visitor => visitor.Write(name, text);

    public static Func<Visitor, Task> Watch(float seconds) => _ => Visitor.WaitSeconds(seconds);

    /// <summary>Skips a video: tapping it twice shows the close button for a moment.</summary>
    public static async Task SkipVideo(Visitor visitor)
    {
        const string CloseButton = "VideoPanel/ButtonClose";
        while (ScreenQuery.Find(CloseButton, mustBeTouchable: true) is null)
        {
            await visitor.Press("VideoPanel/Button");
        }

        await visitor.Press(CloseButton);
    }
}
