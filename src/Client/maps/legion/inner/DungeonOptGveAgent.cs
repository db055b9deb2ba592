namespace FleetClient;

/// <summary>Touch input on the inner map of a galaxy, for both war types.</summary>
public sealed class DungeonOptGveAgent : DungeoOptBaseAgent
{
    protected override float MaxRadiusSqr() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadiusSqr ?? 0f;
}
