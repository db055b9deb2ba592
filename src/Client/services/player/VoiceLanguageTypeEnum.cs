namespace FleetClient;

/// <summary>Voice language of captains.</summary>
public enum VoiceLanguageTypeEnum
{
    None = 0,
    CN = 1,
    EN = 2,
}
