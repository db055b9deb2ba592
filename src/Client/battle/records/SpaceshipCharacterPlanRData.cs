namespace FleetClient;

/// <summary>A trait of a ship.</summary>
public sealed class SpaceshipCharacterPlanRData(SpaceshipCharacterPlanTData row)
{
    public readonly SpaceshipCharacterPlanTData m_spaceshipCharacterPlanTData = row;
    public readonly int m_characterId = row.m_characterId;

    /// <summary>The effects that a trigger can show, each with its settings.</summary>
    public readonly string[][] m_showEffectSetting = row.m_showEffectSetting ?? [];
}
