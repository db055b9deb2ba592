namespace Orv.Config;

/// <summary>Light settings for showing a ship model in a panel: one directional light and one point light.</summary>
public sealed class SpaceshipUILight : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
    [Column(2)] public string? dirLightRot { get; set; }
    [Column(3)] public int[]? dirLightColor { get; set; }
    [Column(4)] public float dirIntensity { get; set; }
    [Column(5)] public string? pointLightPos { get; set; }
    [Column(6)] public int[]? pointLightColor { get; set; }
    [Column(7)] public float pointLightRange { get; set; }
    [Column(8)] public float pointLightIntensity { get; set; }
}

[Config]
public sealed class SpaceshipUILightCategory : ConfigTable<SpaceshipUILightCategory, SpaceshipUILight>;
