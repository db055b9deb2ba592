using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;
using FleetClient.LocalServer;
using Orv.Config;

namespace FleetClient.ContentBuilder;

/// <summary>
/// Checks the JSON files of content/lobby and content/server, which define what players get. They are compiled into the
/// server, so an error would only show at login.
/// </summary>
/// <param name="tableIds">Ids of each table that could be read.</param>
internal sealed class ServerDataCheck(string file, IReadOnlyDictionary<Type, HashSet<int>> tableIds, Action<BuildError> onError)
{
    /// <summary>
    /// Table or enum that defines the allowed values of a member. The key is the member's name after the name of its
    /// parent, or of the file.
    /// </summary>
    private static readonly Dictionary<string, Type> valueTypes = new()
    {
        ["spaceship.defineId"] = typeof(SpaceshipCategory),
        ["ship.defineId"] = typeof(SpaceshipCategory),
        ["device.shipId"] = typeof(SpaceshipCategory),
        ["device.defineId"] = typeof(DeviceCategory),
        ["ship.devices"] = typeof(DeviceCategory),
        ["captain.id"] = typeof(CaptainCategory),
        ["Prizes.captain"] = typeof(CaptainCategory),
        ["currency.defineId"] = typeof(CurrencyCategory),
        ["award.id"] = typeof(CurrencyCategory),
        ["appendixes.id"] = typeof(CurrencyCategory),
        ["Ores.itemId"] = typeof(CurrencyCategory),
        ["missionInfo.missionId"] = typeof(BattleCategory),
        ["Missions.missionId"] = typeof(BattleCategory),
        ["missions.missionId"] = typeof(BattleCategory),
        ["Missions.next"] = typeof(BattleCategory),
        ["Tasks.mission"] = typeof(BattleCategory),
        ["Arena.enemyPlanId"] = typeof(BattleEnemyCategory),
        ["LegionWars.garrisons"] = typeof(DungeonElementCategory),
        ["LegionWars.avengers"] = typeof(DungeonElementCategory),
        ["RoleInfo.iconId"] = typeof(HeadPortraitsCategory),
        ["Arena.iconId"] = typeof(HeadPortraitsCategory),
        ["RoleInfo.frameId"] = typeof(FrameCategory),
        ["NoviceGuideInfo.step"] = typeof(GuideBookCategory),
        ["Tasks.message"] = typeof(ProtoIdDefine),
        ["Tasks.panel"] = typeof(PanelIdEnum),
    };

    /// <summary>Members whose ids must be unique within a file.</summary>
    private static readonly string[] uniqueIds =
    [
        "Missions.missionId", "Tasks.taskId", "Goods.goodsId", "Market.goodsId", "Ores.itemId", "Notices.id",
        "spaceship.id", "device.id", "captain.id", "fleet.id", "mail.id",
    ];

    /// <summary>Types of all members of the messages and of the server's own classes, by name.</summary>
    private static readonly Lazy<ILookup<string, Type>> memberTypes = new(static () => (
        from type in typeof(PB.BagInfo).Assembly.GetTypes().Where(static type => type.Namespace == nameof(PB))
            .Concat(typeof(LocalServers).Assembly.GetTypes()).Append(typeof(ClusterNotice))
        where !type.IsDefined(typeof(CompilerGeneratedAttribute)) // closures have members with the names of local variables
        from member in type.GetMembers().Append(type)
        select (member.Name, Type: (member as FieldInfo)?.FieldType ?? (member as PropertyInfo)?.PropertyType ?? type))
        .ToLookup(static member => member.Name, static member => member.Type));

    /// <summary>Valid names that no C# class has: members that only scripts use, and languages.</summary>
    private static readonly string[] extraNames = ["about", "file", "panel", "picture", "subtitles", .. Languages.All];

    private readonly byte[] json = File.ReadAllBytes(file);
    private readonly HashSet<(string Place, int Id)> usedIds = [];

    public static IEnumerable<string> FindFiles(ContentFolders folders) =>
        folders.Find("server", ".json").Concat(folders.Find("lobby", ".json"));

    public void Check()
    {
        var reader = new Utf8JsonReader(json, new JsonReaderOptions
        {
            CommentHandling = JsonCommentHandling.Skip,
            AllowTrailingCommas = true,
        });
        try
        {
            reader.Read();
            Read(ref reader, "", Path.GetFileNameWithoutExtension(file));
            reader.Read(); // throws if there is more after the end
        }
        catch (JsonException error)
        {
            onError(BuildError.FromJsonError(file, error));
        }
    }

    private void Read(ref Utf8JsonReader reader, string parentName, string name)
    {
        var memberPath = $"{parentName}.{name}";
        var valueType = valueTypes.GetValueOrDefault(memberPath);
        switch (reader.TokenType)
        {
            case JsonTokenType.StartArray:
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                {
                    Read(ref reader, parentName, name);
                }

                break;
            case JsonTokenType.StartObject:
                var languageCount = 0;
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var member = reader.GetString()!;
                    var isKnown = memberTypes.Value.Contains(member) || extraNames.Contains(member)
                        || member is [>= '0' and <= '9', ..];
                    Require(isKnown, $"unknown member '{member}'", reader);
                    languageCount += Languages.All.Contains(member) ? 1 : 0;
                    reader.Read();
                    Read(ref reader, name, member);
                }

                Require(languageCount == 0 || languageCount == Languages.All.Length,
                    $"{name} is not a text in {string.Join(" and ", Languages.All)}", reader);
                break;
            case JsonTokenType.String:
                Require(!HasType(name, static type => type.IsPrimitive), $"{name} is a number, not a text", reader);
                var text = reader.GetString()!;
                Require(valueType is null || valueType.GetField(text) is not null, $"{valueType?.Name} has no {text}", reader);
                break;
            case JsonTokenType.Number:
                Require(!HasType(name, static type => type == typeof(string)), $"{name} is a text, not a number", reader);
                if (reader.TryGetInt32(out var id) && id > 0)
                {
                    var exists = valueType is null || !tableIds.TryGetValue(valueType, out var ids) || ids.Contains(id);
                    Require(exists, $"{valueType?.Name.Replace("Category", "")} has no row {id}", reader);
                    Require(!uniqueIds.Contains(memberPath)
                        || usedIds.Add((memberPath, id)), $"{name} {id} is already used", reader);
                }

                break;
        }
    }

    /// <summary>True if every member with this name has a matching type.</summary>
    private static bool HasType(string name, Func<Type, bool> isMatch) =>
        memberTypes.Value.Contains(name) && memberTypes.Value[name].All(isMatch);

    private void Require(bool isValid, string problem, in Utf8JsonReader reader)
    {
        if (!isValid)
        {
            var line = json.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n') + 1;
            onError(new BuildError(file, line, problem));
        }
    }
}
