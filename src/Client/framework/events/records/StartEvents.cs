namespace Orv.EventType;

/// <summary>Raised when the framework has started. Handlers create its services and load the first tables.</summary>
public struct AppStart
{
    public bool isSkillTest;
}

public struct AppStartInitFinish
{
    public Scene zoneScene;
}

/// <summary>Raised when a battle starts. Handlers create its scene.</summary>
public struct CreateZoneScene
{
    /// <summary>Message of the server that starts the battle; null in the skill test.</summary>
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
