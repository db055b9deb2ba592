namespace Orv.Config;

/// <summary>How a panel opens: what it loads and how it lies among the others.</summary>
public sealed class UIManage : ProtoObject, IConfig
{
    [Column(1)] public int Id { get; set; }
    [KeyColumn(2)] public int panelId { get; set; }
    [Column(3)] public int resourceId { get; set; }

    /// <summary>A panel of a higher layer lies above.</summary>
    [Column(4)] public int layer { get; set; }

    /// <summary>1 when it fades in and out.</summary>
    [Column(5)] public int needAlphaAnim { get; set; }

    /// <summary>1 when it hides the panels below.</summary>
    [Column(6)] public int fullScreen { get; set; }

    /// <summary>1 when a mask lies behind it.</summary>
    [Column(7)] public int mask { get; set; }

    /// <summary>The tint of a blurred mask, such as "#0A1428C0", or nothing.</summary>
    [Column(8)] public string? maskColor { get; set; }

    [Column(9)] public int[]? coinId { get; set; }
    [Column(10)] public int[]? maxCoinData { get; set; }
    [Column(11)] public int[]? backId { get; set; }
    [Column(12)] public int specialBack { get; set; }
    [Column(13)] public string? name { get; set; }

    /// <summary>Whether it keeps clear of a notch.</summary>
    [Column(14)] public bool autoScreen { get; set; }

    [Column(15)] public int[]? explainId { get; set; }
    [Column(16)] public int queuePriority { get; set; }

    /// <summary>Seconds for which it is kept once closed.</summary>
    [Column(17)] public int cacheTime { get; set; }

    [Column(18)] public string? notes { get; set; }

    /// <summary>1 when it is retired and must not be opened.</summary>
    [Column(19)] public int discarded { get; set; }

    [Column(20)] public string? prefabName { get; set; }

    /// <summary>The path of its template.</summary>
    [Column(21)] public string? resNameFull { get; set; }
}

[Config]
public sealed class UIManageCategory : ConfigTable<UIManageCategory, UIManage>;
