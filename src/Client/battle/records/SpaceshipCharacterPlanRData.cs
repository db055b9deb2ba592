namespace FleetClient;

/// <summary>Data of a ship trait.</summary>
public sealed class SpaceshipCharacterPlanRData(SpaceshipCharacterPlanTData row)
{
    public readonly SpaceshipCharacterPlanTData m_spaceshipCharacterPlanTData = row;
    public readonly int m_characterId = row.m_characterId;

    /// <summary>Visual effects of the trait, each with its settings.</summary>
    public readonly string[][] m_showEffectSetting = row.m_showEffectSetting ?? [];
}
