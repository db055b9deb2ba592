namespace FleetClient;

/// <summary>The player's fingers on the inner map of a galaxy, in both kinds of war.</summary>
public sealed class DungeonOptGveAgent : DungeoOptBaseAgent
{
    protected override float MaxRadiusSqr() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadiusSqr ?? 0f;
}
