/*
 * Defines how an attribute is converted, with mainId and attributeId as the joint key.
 */
namespace Orv.Config;

/// <summary>Conversion of a captain attribute to a ship attribute.</summary>
public sealed class CaptainProperty : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int mainId { get; set; }
    [KeyColumn(3)] public int attributeId { get; set; }
    /// <summary>
    /// An integer like the two rates below, so dividing it by another integer drops the fraction: 7
    /// / 2 gives 3.
    /// </summary>
    [Column(4)] public int transRate { get; set; }
    [Column(5)] public int featureTag { get; set; }
    [Column(6)] public int transRateMain { get; set; }
    [Column(7)] public int transRateVice { get; set; }
}

[Config]
public sealed class CaptainPropertyCategory : MultiKeyTable<CaptainPropertyCategory, CaptainProperty>;
