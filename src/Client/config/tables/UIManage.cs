namespace Orv.Config;

/// <summary>Panel settings: template, layer and behaviour.</summary>
public sealed class UIManage : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int panelId { get; set; }
    [Column(3)] public int resourceId { get; set; }

    /// <summary>Layer of the panel. Panels in higher layers are drawn in front.</summary>
    [Column(4)] public int layer { get; set; }

    /// <summary>1 if the panel fades in and out.</summary>
    [Column(5)] public int needAlphaAnim { get; set; }

    /// <summary>1 if the panel hides all panels below.</summary>
    [Column(6)] public int fullScreen { get; set; }

    /// <summary>1 if the panel has a background mask.</summary>
    [Column(7)] public int mask { get; set; }

    /// <summary>Tint of a blurred mask, for example "#0A1428C0". Null or empty for none.</summary>
    [Column(8)] public string? maskColor { get; set; }

    [Column(9)] public int[]? coinId { get; set; }
    [Column(10)] public int[]? maxCoinData { get; set; }
    [Column(11)] public int[]? backId { get; set; }
    [Column(12)] public int specialBack { get; set; }
    [Column(13)] public string? name { get; set; }

    /// <summary>True if the panel keeps its content away from the screen notch.</summary>
    [Column(14)] public bool autoScreen { get; set; }

    [Column(15)] public int[]? explainId { get; set; }
    [Column(16)] public int queuePriority { get; set; }

    /// <summary>Seconds for which the panel stays in memory after it was closed, so that it reopens faster.</summary>
    [Column(17)] public int cacheTime { get; set; }

    [Column(18)] public string? notes { get; set; }

    /// <summary>1 if the panel is obsolete and must not be opened.</summary>
    [Column(19)] public int discarded { get; set; }

    [Column(20)] public string? prefabName { get; set; }

    /// <summary>Path of the panel's template.</summary>
    [Column(21)] public string? resNameFull { get; set; }
}

[Config]
public sealed class UIManageCategory : ConfigTable<UIManageCategory, UIManage>;
