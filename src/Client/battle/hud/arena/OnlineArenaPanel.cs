using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Arena UI: the opponent's name and emotes between the players. The game server sends every emote to both players. After
/// sending one, a player has to wait until it has disappeared.
/// </summary>
public sealed class OnlineArenaPanel
{
    private const string EmoteItemName = "PhizItem";
    private const float ClosedX = 400f;
    private const float SlideTime = 0.5f;

    /// <summary>Emote ids of the buttons in the tray, in their order.</summary>
    private static readonly string[] emoteIds = ["06", "05", "10", "12"];

    private readonly UiRect? emoteTray;
    private readonly ButtonCus? emoteButton;
    private readonly List<SceneObject> emoteItems = [];
    private readonly PhizBubble ownBubble;
    private readonly PhizBubble opponentBubble;
    private Tween? slideTween;
    private bool isEmoteOnCooldown;
    private bool isTrayOpen;

    public OnlineArenaPanel(UIReference? uiref)
    {
        _ = new EnemyInfo(uiref.Find<UIReference>("EnemyInfo"));
        emoteTray = uiref.Find<UiRect>("PhizRoot");
        emoteTray?.AnchoredPosition = emoteTray.AnchoredPosition with { X = ClosedX };
        emoteButton = uiref.Find<ButtonCus>("BtnPhiz");
        emoteButton?.Clicked += ClickPhizChat;
        for (var i = 0; i < emoteIds.Length; i++)
        {
            if (uiref?.GetSceneObject($"{EmoteItemName}{i + 1}") is { } item)
            {
                var emoteId = emoteIds[i];
                UIUtil.AddUIEventByET(item, PointerEventKind.Click, _ => ClickPhiz(emoteId));
                emoteItems.Add(item);
            }
        }

        ownBubble = new PhizBubble(uiref.Find<UIReference>("MyPhizRoot"));
        opponentBubble = new PhizBubble(uiref.Find<UIReference>("EnemyPhizRoot"));
        NetworkManager.Instance.Listen<S2COnlineArenaChat>(ProtoIdDefine.ONLINE_ARENA_CHAT, PlayPhizChat);
        Fingers.TouchBegan += OnFingerDown;
        uiref?.Owner.Active = true;
    }

    public void Destroy()
    {
        NetworkManager.Instance.Listen<S2COnlineArenaChat>(ProtoIdDefine.ONLINE_ARENA_CHAT, PlayPhizChat, isAdd: false);
        Fingers.TouchBegan -= OnFingerDown;
        emoteButton?.Clicked -= ClickPhizChat;
        emoteItems.ForEach(UIUtil.ClearUIEventByET);
        slideTween?.Kill();
        ownBubble.Destroy();
        opponentBubble.Destroy();
    }

    /// <summary>Validates an emote id: it comes from another player and is used as a file name.</summary>
    private static bool IsValidEmoteId(string? content) =>
        !string.IsNullOrEmpty(content) && content.All(char.IsAsciiLetterOrDigit);

    private void ClickPhizChat()
    {
        if (isEmoteOnCooldown)
        {
            CSharpCallLuaPort.Instance.ShowFlutter(
                LanguageManager.Instance.GetText(TextIdDefine.Id_OnlineArenaPanel_Text_0));
        }
        else
        {
            ShowOrHidePhiz(true);
        }
    }

    private void ClickPhiz(string emoteId)
    {
        NetworkManager.Instance.SendMessage(
            ProtoIdDefine.ONLINE_ARENA_CHAT, new C2SOnlineArenaChat { content = emoteId });
        ShowOrHidePhiz(false);
    }

    private void OnFingerDown(Finger finger)
    {
        if (isTrayOpen && !finger.CheckCurrentNameContain(EmoteItemName, isEquals: false))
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
            emoteButton?.Owner.Active = false;
        }

        slideTween?.Kill();
        slideTween = emoteTray?.AnchorMoveXTo(isShow ? 0 : ClosedX, SlideTime).OnComplete(() =>
        {
            emoteButton?.Owner.Active = !isShow;
            isTrayOpen = isShow;
        });
    }

    /// <summary>Handles an emote message from the game server.</summary>
    public void PlayPhizChat(S2COnlineArenaChat message)
    {
        if (!IsValidEmoteId(message.content))
        {
            return;
        }

        if (BattleRDataManager.Instance.IsMainViwe(message.sendRoleId))
        {
            isEmoteOnCooldown = true;
            ownBubble.Play(message.content, () => isEmoteOnCooldown = false);
        }
        else
        {
            opponentBubble.Play(message.content, null);
        }
    }
}
