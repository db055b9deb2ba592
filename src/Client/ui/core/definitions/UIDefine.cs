using System.Reflection;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Which panels the client has itself, which have a controller, and which lie over the others without covering them.
/// Made once, from the attributes of the classes.
/// </summary>
public static class UIDefine
{
    private static readonly Dictionary<int, Func<PanelContainer, BasePanel>> panels = [];
    private static readonly Dictionary<int, Func<BaseCtrl>> controllers = [];

    static UIDefine()
    {
        foreach (var mark in (ReadOnlySpan<Type>)[typeof(NativePanelAttribute), typeof(PanelControllerAttribute)])
        {
            foreach (var type in ClassListAttribute.Read(typeof(UIDefine).Assembly, mark))
            {
                Add(type);
            }
        }
    }

    /// <summary>What makes the panel of an id in its container; ids without one belong to the scripts.</summary>
    public static IReadOnlyDictionary<int, Func<PanelContainer, BasePanel>> PanelInstanceFuncDict => panels;

    public static IReadOnlyDictionary<int, Func<BaseCtrl>> BaseCtrlInstanceFuncDict => controllers;

    /// <summary>
    /// The overlays: they hide no other panel, are hidden by none, and are never the one on top.
    /// </summary>
    public static IReadOnlySet<int> VisibleIgnoreUIDict { get; } = new HashSet<int>
    {
        (int)PanelIdEnum.Loading,
        (int)PanelIdEnum.Notify,
        (int)PanelIdEnum.FadeInAndOutPanel,
        (int)PanelIdEnum.Guide,
        (int)PanelIdEnum.WaitingPanel,
        (int)PanelIdEnum.TopPopupPanel,
        (int)PanelIdEnum.MiniChat,
        (int)PanelIdEnum.PlotEffect,
        (int)PanelIdEnum.WeakGuide,
        (int)PanelIdEnum.TeamInvite,
        (int)PanelIdEnum.InviteTips,
        (int)PanelIdEnum.TokenCurrencyTips,
        (int)PanelIdEnum.SkillPreview,
        (int)PanelIdEnum.RewardNotify,
        (int)PanelIdEnum.SystemUnlock,
        (int)PanelIdEnum.ReconnectPanel,
    };

    /// <summary>The panel's id as people read it in the log.</summary>
    public static string Describe(int panelId) =>
        Enum.IsDefined((PanelIdEnum)panelId) ? $"{panelId} ({(PanelIdEnum)panelId})" : $"{panelId}";

    /// <summary>Enters a class under the ids that its attributes name.</summary>
    internal static void Add(Type type)
    {
        if (type.GetCustomAttribute<NativePanelAttribute>() is { } panel)
        {
            panels[(int)panel.PanelId] = Factory<Func<PanelContainer, BasePanel>>(type);
            if (panel.Controller is { } controller)
            {
                controllers[(int)panel.PanelId] = Factory<Func<BaseCtrl>>(controller);
            }
        }
        else if (type.GetCustomAttribute<PanelControllerAttribute>() is { } alone)
        {
            controllers[(int)alone.PanelId] = Factory<Func<BaseCtrl>>(type);
        }
    }

    /// <summary>The operation that gives the one instance of a class.</summary>
    private static T Factory<T>(Type type) where T : Delegate => type
        .GetMethod("CreateInstance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!
        .CreateDelegate<T>();
}
