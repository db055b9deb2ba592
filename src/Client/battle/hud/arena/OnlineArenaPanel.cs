using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Arena UI: the opponent's name and emotes between the players. The game server sends every emote to both players. After
/// sending one, a player has to wait until it has disappeared.
/// </summary>
public sealed class OnlineArenaPanel
{
    private const string ItemName = "PhizItem";
    private const float ClosedX = 400f;
    private const float SlideTime = 0.5f;

    /// <summary>Emote ids of the buttons in the tray, in their order.</summary>
    private static readonly string[] phizIds = ["06", "05", "10", "12"];

    private readonly UiRect? phizRect;
    private readonly ButtonCus? phizBtn;
    private readonly List<SceneObject> phizItems = [];
    private readonly PhizBubble mine;
    private readonly PhizBubble theirs;
    private Tween? slide;
    private bool isSendPhizCD;
    private bool isShowPhiz;

    public OnlineArenaPanel(UIReference? uiref)
    {
        _ = new EnemyInfo(uiref.Need<UIReference>("EnemyInfo"));
        phizRect = uiref.Need<UiRect>("PhizRoot");
        phizRect?.AnchoredPosition = phizRect.AnchoredPosition with { X = ClosedX };
        phizBtn = uiref.Need<ButtonCus>("BtnPhiz");
        phizBtn?.Clicked += ClickPhizChat;
        for (var i = 0; i < phizIds.Length; i++)
        {
            if (uiref?.GetSceneObject($"{ItemName}{i + 1}") is { } item)
            {
                var phizId = phizIds[i];
                UIUtil.AddUIEventByET(item, PointerEventKind.Click, _ => ClickPhiz(phizId));
                phizItems.Add(item);
            }
        }

        mine = new PhizBubble(uiref.Need<UIReference>("MyPhizRoot"));
        theirs = new PhizBubble(uiref.Need<UIReference>("EnemyPhizRoot"));
        NetworkManager.Instance.Listen<S2COnlineArenaChat>(ProtoIdDefine.ONLINE_ARENA_CHAT, PlayPhizChat);
        Fingers.TouchBegan += OnFingerDown;
        uiref?.Owner.Active = true;
    }

    public void Destroy()
    {
        NetworkManager.Instance.Listen<S2COnlineArenaChat>(ProtoIdDefine.ONLINE_ARENA_CHAT, PlayPhizChat, isAdd: false);
        Fingers.TouchBegan -= OnFingerDown;
        phizBtn?.Clicked -= ClickPhizChat;
        phizItems.ForEach(UIUtil.ClearUIEventByET);
        slide?.Kill();
        mine.Destroy();
        theirs.Destroy();
    }

    /// <summary>Validates an emote id: it comes from another player and is used as a file name.</summary>
    private static bool IsPhizId(string? content) =>
        !string.IsNullOrEmpty(content) && content.All(char.IsAsciiLetterOrDigit);

    private void ClickPhizChat()
    {
        if (isSendPhizCD)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(
                LanguageManager.Instance.GetText(TextIdDefine.Id_OnlineArenaPanel_Text_0));
        }
        else
        {
            ShowOrHidePhiz(true);
        }
    }

    private void ClickPhiz(string phizId)
    {
        NetworkManager.Instance.SendMessage(
            ProtoIdDefine.ONLINE_ARENA_CHAT, new C2SOnlineArenaChat { content = phizId });
        ShowOrHidePhiz(false);
    }

    private void OnFingerDown(Finger finger)
    {
        if (isShowPhiz && !finger.CheckCurrentNameContain(ItemName, isEquals: false))
        {
            ShowOrHidePhiz(false);
        }
    }

    /// <summary>
    /// Slides the emote tray in or out. The button that opens it is hidden meanwhile, as the tray covers it.
    /// </summary>
    private void ShowOrHidePhiz(bool isShow)
    {
        if (isShow)
        {
            phizBtn?.Owner.Active = false;
        }

        slide?.Kill();
        slide = phizRect?.AnchorMoveXTo(isShow ? 0 : ClosedX, SlideTime).OnComplete(() =>
        {
            phizBtn?.Owner.Active = !isShow;
            isShowPhiz = isShow;
        });
    }

    /// <summary>Handles an emote message from the game server.</summary>
    public void PlayPhizChat(S2COnlineArenaChat message)
    {
        if (!IsPhizId(message.content))
        {
            return;
        }

        if (BattleRDataManager.Instance.IsMainViwe(message.sendRoleId))
        {
            isSendPhizCD = true;
            mine.Play(message.content, () => isSendPhizCD = false);
        }
        else
        {
            theirs.Play(message.content, null);
        }
    }
}
