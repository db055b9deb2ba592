namespace Orv.Config;

/// <summary>Feature tags of a ship, device or captain. Effects can require such a tag.</summary>
public sealed class ObjectFeatureTag : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int objectId { get; set; }
    [Column(3)] public int[]? featureTagList { get; set; }
}

[Config]
public sealed class ObjectFeatureTagCategory : ConfigTable<ObjectFeatureTagCategory, ObjectFeatureTag>;
