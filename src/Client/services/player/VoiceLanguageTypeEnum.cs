namespace FleetClient;

/// <summary>The language that captains speak.</summary>
public enum VoiceLanguageTypeEnum
{
    None = 0,
    CN = 1,
    EN = 2,
}
