namespace Orv.Config;

/// <summary>One choice of a sample AI: a handler that checks the situation and acts if it fits.</summary>
public sealed class AIConfig : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }

    /// <summary>The group of choices that this one belongs to.</summary>
    [Column(2)] public int AIConfigId { get; set; }

    [Column(3)] public int Order { get; set; }

    /// <summary>The handler that checks and acts.</summary>
    [Column(4)] public string? Name { get; set; }

    [Column(5)] public int[]? NodeParams { get; set; }
}

/// <summary>The choices by number, and in their groups.</summary>
[Config]
public sealed class AIConfigCategory : ConfigTable<AIConfigCategory, AIConfig>
{
    /// <summary>Every group's choices by ascending number, which is the order to try them in.</summary>
    public Dictionary<int, SortedDictionary<int, AIConfig>> AIConfigs { get; } = [];

    /// <summary>The choices of a group; asking for a group without any is an error.</summary>
    public SortedDictionary<int, AIConfig> GetAI(int aiConfigId) => AIConfigs[aiConfigId];

    public override void AfterEndInit()
    {
        foreach (var row in dict.Values)
        {
            if (!AIConfigs.TryGetValue(row.AIConfigId, out var group))
            {
                AIConfigs.Add(row.AIConfigId, group = []);
            }

            group.Add(row.Id, row);
        }
    }
}
