namespace Orv.EventType;

/// <summary>The framework has started: its services and first tables are due.</summary>
public struct AppStart
{
    public bool isSkillTest;
}

public struct AppStartInitFinish
{
    public Scene zoneScene;
}

/// <summary>A battle begins: its world is due.</summary>
public struct CreateZoneScene
{
    /// <summary>The server's message; none in the skill test.</summary>
    public PB.S2CFightEnter? s2cFightEnter;
    public bool isSkillTest;
}

public struct CreateSkillTest
{
    public Scene zoneScene;
}

public struct AfterCreateZoneScene
{
    public Scene zoneScene;
}

public struct AfterCreateCurrentScene
{
    public Scene currentScene;
}

public struct AfterCreateLoginScene
{
    public Scene loginScene;
}
