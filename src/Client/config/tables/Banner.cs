namespace Orv.Config;

/// <summary>
/// A banner of the lobby. Only its number is known here; whatever else the file holds is passed over.
/// </summary>
public sealed class Banner : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
}

[Config]
public sealed class BannerCategory : ConfigTable<BannerCategory, Banner>;
