namespace Orv.Config;

/// <summary>Name and description of a feature tag, which effects can require from their target.</summary>
public sealed class ObjectFeatureType : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int featureTagId { get; set; }
    [Column(3)] public string? featureName { get; set; }
    [Column(4)] public string? featureDescribe { get; set; }
}

[Config]
public sealed class ObjectFeatureTypeCategory : ConfigTable<ObjectFeatureTypeCategory, ObjectFeatureType>;
