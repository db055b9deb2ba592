namespace FleetClient;

/// <summary>The camera over the inner map of a galaxy, in both kinds of war.</summary>
public sealed class PlayerOptGVECS : PlayerOptBaseCS
{
    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
