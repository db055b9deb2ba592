/*
 * Describes attributes and keeps them in a table keyed by attributeId. Within the namespace
 * Orv.Config, the plain name Attribute means this class and not System.Attribute, so an attribute
 * class declared there has to write its base class in full.
 */
namespace Orv.Config;

/// <summary>Name and description of an attribute of ships, captains or devices.</summary>
public sealed class Attribute : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int attributeId { get; set; }
    [Column(3)] public string? attribute { get; set; }
    [Column(4)] public int[]? ratioMapping { get; set; }
    [Column(5)] public int dataShowType { get; set; }

    /// <summary>Name by which a ship's attribute list shows it.</summary>
    [Column(6)] public string? attributeName1 { get; set; }

    [Column(7)] public string? attributeName2 { get; set; }
    [Column(8)] public string? attributeDescribe { get; set; }
    [Column(9)] public string? note { get; set; }
    [Column(10)] public int minSum { get; set; }
    [Column(11)] public int maxSum { get; set; }
    [Column(12)] public int forBattle { get; set; }
    [Column(13)] public string? name { get; set; }
    [Column(14)] public string? desc { get; set; }
    [Column(15)] public int rare { get; set; }
    [Column(16)] public string? iconRN { get; set; }
    [Column(17)] public int[]? dropInfoList { get; set; }
}

/// <summary>
/// Declares no index by name. If one is needed, AfterEndInit is the place to fill it, as
/// AudioCategory does.
/// </summary>
[Config]
public sealed class AttributeCategory : ConfigTable<AttributeCategory, Attribute>;
