using System.Reflection;
using FleetEngine;

namespace FleetClient;

/// <summary>Registry of C# panels, controllers and overlays. Filled once from the attributes of the classes.</summary>
public static class UIDefine
{
    private static readonly Dictionary<int, Func<PanelContainer, BasePanel>> panelFactories = [];
    private static readonly Dictionary<int, Func<BaseCtrl>> controllerFactories = [];

    static UIDefine()
    {
        foreach (var attributeType in (ReadOnlySpan<Type>)[typeof(NativePanelAttribute), typeof(PanelControllerAttribute)])
        {
            foreach (var type in ClassListAttribute.Read(typeof(UIDefine).Assembly, attributeType))
            {
                Add(type);
            }
        }
    }

    /// <summary>Factories of the C# panels by panel id. All other panels are implemented in Lua.</summary>
    public static IReadOnlyDictionary<int, Func<PanelContainer, BasePanel>> PanelInstanceFuncDict => panelFactories;

    public static IReadOnlyDictionary<int, Func<BaseCtrl>> BaseCtrlInstanceFuncDict => controllerFactories;

    /// <summary>
    /// Ids of overlay panels. These never cover other panels, are never covered, and don't count as the topmost panel.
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

    /// <summary>Returns the panel id with its name, for log messages.</summary>
    public static string Describe(int panelId) =>
        Enum.IsDefined((PanelIdEnum)panelId) ? $"{panelId} ({(PanelIdEnum)panelId})" : $"{panelId}";

    /// <summary>Registers a class under the panel ids in its attributes.</summary>
    internal static void Add(Type type)
    {
        if (type.GetCustomAttribute<NativePanelAttribute>() is { } panel)
        {
            panelFactories[(int)panel.PanelId] = CreateFactory<Func<PanelContainer, BasePanel>>(type);
            if (panel.Controller is { } controller)
            {
                controllerFactories[(int)panel.PanelId] = CreateFactory<Func<BaseCtrl>>(controller);
            }
        }
        else if (type.GetCustomAttribute<PanelControllerAttribute>() is { } controllerAttribute)
        {
            controllerFactories[(int)controllerAttribute.PanelId] = CreateFactory<Func<BaseCtrl>>(type);
        }
    }

    /// <summary>Returns the class's static CreateInstance method as a delegate.</summary>
    private static T CreateFactory<T>(Type type) where T : Delegate => type
        .GetMethod("CreateInstance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!
        .CreateDelegate<T>();
}
