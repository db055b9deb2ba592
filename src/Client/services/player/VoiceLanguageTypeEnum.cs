namespace FleetClient;

/// <summary>Language in which captains speak. Independent of the language of the texts.</summary>
public enum VoiceLanguageTypeEnum
{
    None = 0,
    CN = 1,
    EN = 2,
}
