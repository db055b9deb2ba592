namespace Orv.Config;

/// <summary>One possible action of the sample AI: a handler that checks its conditions and then acts.</summary>
public sealed class AIConfig : ProtoObject, IConfig
{
    [KeyColumn(1)] public int Id { get; set; }

    /// <summary>Id of the group that the action belongs to.</summary>
    [Column(2)] public int AIConfigId { get; set; }

    [Column(3)] public int Order { get; set; }

    /// <summary>Name of the C# handler class that performs the action.</summary>
    [Column(4)] public string? Name { get; set; }

    [Column(5)] public int[]? NodeParams { get; set; }
}

/// <summary>Actions by id and by group.</summary>
[Config]
public sealed class AIConfigCategory : ConfigTable<AIConfigCategory, AIConfig>
{
    /// <summary>Actions of each group, ordered by id. The AI tries them in this order.</summary>
    public Dictionary<int, SortedDictionary<int, AIConfig>> AIConfigs { get; } = [];

    /// <summary>Returns the actions of a group. Throws if the group doesn't exist.</summary>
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
