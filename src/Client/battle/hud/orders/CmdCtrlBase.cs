/*
 * Runs a folding menu whose items are numbered from 1, with 0 for no common command; subclasses
 * define how an order is read from a ship and applied to it. The root button toggles m_isOpen,
 * starts the height tween and raises BattlefieldBlocked. Choosing an item applies it to the
 * selected ships and then closes the menu along the same path. Init closes the menu without
 * animation and picks up the current selection. Subclasses call RefreshState last in their
 * constructors, and Destroy detaches the listeners.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Drop-down menu of commands for the selected ships. When closed, it shows the command that all of them share. Read-only in
/// replays. Unused: battles show <see cref="CtrlCommand"/> instead.
/// </summary>
public abstract class CmdCtrlBase
{
    private const float FoldSeconds = 0.1f;

    private readonly UiRect? m_rootRT;
    private readonly SceneObject? m_subGO;
    private readonly TextCus? m_cmdText;
    private readonly Transform? m_cmdArrowTran;
    private readonly ButtonCus? m_cmdRootBtn;
    /// <summary>
    /// Index i holds order i + 1.
    /// </summary>
    private readonly List<CommandMenuItem> choices;
    private readonly int firstTextId;
    private Tween? m_dt;

    /// <param name="name">Prefix of the widget names.</param>
    /// <param name="rootButton">Name of the button that opens the menu.</param>
    /// <param name="count">Number of commands.</param>
    /// <param name="firstTextId">Text id for "no command". The texts of the commands follow it.</param>
    protected CmdCtrlBase(UIReference? uiRef, string name, string rootButton, int count, int firstTextId)
    {
        this.firstTextId = firstTextId;
        m_rootRT = uiRef.Find<UiRect>($"{name}RT");
        m_subGO = uiRef.Find<UiRect>($"{name}SubRT")?.Owner;
        m_cmdText = uiRef.Find<TextCus>($"{name}Text");
        m_cmdArrowTran = uiRef?.GetSceneObject($"{name}ArrowUp")?.Transform;
        m_cmdRootBtn = uiRef.Find<ButtonCus>(rootButton);
        m_cmdRootBtn?.Clicked += OnClickRootBtn;
        choices = [.. Enumerable.Range(1, count).Select(
            order => new CommandMenuItem(uiRef.Find<ButtonCus>($"{name}Btn{order}"), () => SelectOrder(order)))];
        BattleEvents.StateChanged.Listen(BattleStateChange);
    }

    protected static bool IsInFighting => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    /// <summary>The last selected ship.</summary>
    protected Spaceship? m_spaceShip { get; private set; }

    protected bool m_isOpen { get; private set; }

    protected UiRect? List => m_rootRT;

    private static bool IsReplay => BattleRDataManager.Instance.IsLOGMode;

    /// <summary>
    /// With a single selection this is the ship recorded by the last Init, so Init must run again
    /// when the selection changes.
    /// </summary>
    private List<Spaceship> Ships =>
        SPSelectManager.Instance.IsMultieSelect() ? [.. SPSelectManager.Instance.GetSelectedSPs()]
        : m_spaceShip is not null ? [m_spaceShip] : [];

    /// <summary>Closes the menu and switches to the currently selected ships.</summary>
    public virtual void Init()
    {
        // Must come before SetOpen(false), which clears m_isOpen; after it, the block on the
        // battlefield would no longer be lifted.
        EnableFieldTouches();
        SetOpen(false);
        // SetOpen has killed the tween, so nothing overwrites this height.
        SetHeightScale(0f);
        m_spaceShip = SPSelectManager.Instance.GetSelectedSPs().LastOrDefault();
        ShowSelectedOrder(0);
    }

    /// <summary>
    /// Calls the virtual Init, so a subclass must first set the fields that its override uses. The
    /// menu is closed by then, so in replays ShowCommonOrder writes the shared command on it, while
    /// live battles start with the text for order 0.
    /// </summary>
    public void RefreshState()
    {
        Init();
        if (IsReplay)
        {
            ShowCommonOrder();
        }
        else
        {
            SetCmdText(0);
        }
    }

    public virtual void Destroy()
    {
        m_cmdRootBtn?.Clicked -= OnClickRootBtn;
        choices.ForEach(static choice => choice.Destroy());
        BattleEvents.StateChanged.Listen(BattleStateChange, isAdd: false);
        // A running tween would go on setting the height of the list after the menu is gone.
        m_dt?.Kill();
        EnableFieldTouches();
        m_spaceShip = null;
    }

    /// <summary>Current command of a ship; 0 for none.</summary>
    protected abstract int GetOrder(Spaceship ship);

    protected abstract void ApplyOrder(Spaceship ship, int order);

    protected virtual void BattleStateChange()
    {
    }

    protected void ShowChoice(int order, bool isShown) => choices[order - 1].SetVisible(isShown);

    private void OnClickRootBtn()
    {
        // A retreating ship keeps a closed menu closed, but an open one can still fold.
        // SelectOrder needs this, as choosing retreat may put the ship in this state just before
        // it calls this method.
        var isLeaving = m_spaceShip?.GetEngineControlState() == EngineControlStateEnum.Retreat;
        if (!IsReplay && (m_isOpen || !isLeaving))
        {
            ChildShowOrHide();
        }
    }

    private void ChildShowOrHide()
    {
        // Blocks only opening; a menu that is already open can still be closed in this state.
        if (!m_isOpen && m_spaceShip?.IsInState(SpaceshipStateIdEnum.FightMainArtillery) == true)
        {
            return;
        }

        SetOpen(!m_isOpen);
        // Runs after SetOpen, so m_isOpen is already the new state and the old tween is dead. It
        // starts from the current height: a click at 0.4 while unfolding folds back from 0.4.
        m_dt = Tweens.To(() => m_rootRT?.Transform.LocalScale.Y ?? 0f, SetHeightScale, m_isOpen ? 1f : 0f, FoldSeconds);
        ShowCommonOrder();
        BattleEvents.BattlefieldBlocked.Raise(m_isOpen);
    }

    /// <summary>
    /// Allows touches on the battlefield again if the menu is closed because its ships or panel disappear.
    /// </summary>
    private void EnableFieldTouches()
    {
        // Only an open menu has blocked the battlefield. Raising false from a closed one could
        // lift the block of another menu, as they share the event.
        if (m_isOpen)
        {
            m_isOpen = false;
            BattleEvents.BattlefieldBlocked.Raise(false);
        }
    }

    private void SetOpen(bool isOpen)
    {
        m_isOpen = isOpen;
        m_subGO?.Active = isOpen;
        m_cmdArrowTran?.LocalEuler = new Vector3(0f, 0f, isOpen ? 180f : 0f);
        m_dt?.Kill();
    }

    private void SelectOrder(int order)
    {
        Ships.ForEach(ship => ApplyOrder(ship, order));
        // Marks what the ship reports after the call, not what was clicked, so a command that it
        // did not take is not marked.
        ShowSelectedOrder(m_spaceShip is { } ship ? GetOrder(ship) : 0);
        OnClickRootBtn();
    }

    private void ShowCommonOrder()
    {
        var orders = Ships.ConvertAll(GetOrder);
        // Orders 2, 2, 2 give 2; orders 2, 3 or an empty selection give 0.
        var commonOrder = orders is [var first, ..] && orders.TrueForAll(order => order == first) ? first : 0;
        if (m_isOpen)
        {
            ShowSelectedOrder(commonOrder);
        }

        // An open menu shows the text for order 0, as the shared command is marked in the list
        // instead.
        SetCmdText(m_isOpen ? 0 : commonOrder);
    }

    private void ShowSelectedOrder(int order)
    {
        for (var i = 0; i < choices.Count; i++)
        {
            choices[i].SetSelected(i + 1 == order);
        }
    }

    private void SetCmdText(int order) => m_cmdText?.Text = LanguageManager.Instance.GetText(firstTextId + order);

    private void SetHeightScale(float height) =>
        m_rootRT?.Transform.LocalScale = m_rootRT.Transform.LocalScale with { Y = height };
}
