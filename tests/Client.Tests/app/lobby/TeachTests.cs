namespace FleetClient.Tests.Lobby;

/// <summary>The list of lessons that the player can read again.</summary>
public sealed class TeachTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>After a defeat, "Read the lesson" may open one far down in the list.</summary>
    [Fact]
    public void OpenedLessonIsVisibleInTheList()
    {
        LobbyRig.Run("""
            local Lessons, rows = require("Model/Lessons"), require("Data/GuideBook")
            Lessons.reach(rows[#rows])
            local had = Lessons.had()
            require("Core/Panels").open(PanelIdEnum.Teach, had[#had])
            """);
        lobby.WaitUntil(static () => LobbyRig.IsShown(PanelIdEnum.Teach));
        var lessonList = LobbyRig.Find<ScrollRectCus>(PanelIdEnum.Teach, "list");
        Assert.Equal(lessonList.Content!.Size.Y - lessonList.Viewport!.Size.Y, lessonList.Content.AnchoredPosition.Y);

        // An error in the log, such as for a missing picture, fails the test.
        LobbyRig.Run("""
            for _, lesson in ipairs(require("Model/Lessons").had()) do require("Module/Guide/Teach"):choose(lesson) end
            """);
    }
}
