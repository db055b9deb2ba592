namespace Orv.Config;

/// <summary>Lobby banner. Only the id is read; other fields in the file are ignored.</summary>
public sealed class Banner : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }
}

[Config]
public sealed class BannerCategory : ConfigTable<BannerCategory, Banner>;
