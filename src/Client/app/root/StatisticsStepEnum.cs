/*
 * Names the startup steps whose numeric values StatisticsManager casts to int when recording
 * progress.
 */
namespace FleetClient;

/// <summary>Startup steps for <see cref="StatisticsManager"/>.</summary>
public enum StatisticsStepEnum
{
    None = 0,
    Launch = 1,
    FirstInit = 2,
    FirstLaunchCheck = 3,
    CheckUpdate = 4,
    HotUpdate = 5,
    LoginCheck = 6,
    LoginGame = 7,
    EnterLobby = 8,
}
