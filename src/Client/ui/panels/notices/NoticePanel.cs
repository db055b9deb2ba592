using FleetEngine;

namespace FleetClient;

/// <summary>
/// Notice board: a list of titles and the selected notice with its image. Has one tab for game news and one for
/// activities.
/// </summary>
[NativePanel(PanelIdEnum.NoticePanel, typeof(NoticeCtrl))]
public sealed class NoticePanel : BasePanelSingleton<NoticePanel>
{
    private const string PicturePath = "Assets/Res/Texture/UI/NoticePanel/{0}.png";

    private readonly TextCus? txtConent;
    private readonly TextCus? txtToolTip;
    private readonly TextCus? txtNoNotice;
    private readonly ScrollRectCus? contentRoot;
    private readonly ScrollRectCus? scrollRect;
    private readonly UiRect? tempItem;
    private readonly UiRect? itemContentRoot;
    private readonly UiRect? itemRoot;
    private readonly RawImageCus? imgBg;
    private readonly List<NoticeItem> noticeItems = [];
    private readonly Queue<SceneObject> itemPools = [];
    private vorpack.Asset? picture;

    public NoticePanel(PanelContainer container)
        : base(container)
    {
        txtConent = Find<TextCus>("ContentText");
        txtToolTip = Find<TextCus>("ToolTipText");
        txtNoNotice = Find<TextCus>("NoNotice");
        contentRoot = Find<ScrollRectCus>("SVRoot");
        scrollRect = Find<ScrollRectCus>("sv");
        tempItem = Find<UiRect>("tempItem");
        itemContentRoot = Find<UiRect>("Content");
        itemRoot = Find<UiRect>("ItemRoot");
        imgBg = Find<RawImageCus>("ImgTitle");
        OnSwitchedOn(Find<ToggleCus>("BtnType1"), () => InitScroll("game"));
        OnSwitchedOn(Find<ToggleCus>("BtnType2"), () => InitScroll("activity"));
        OnClick("btnClose", () => Exit());
    }

    /// <summary>Shows a notice. If it has no image, the previous one stays visible.</summary>
    public void SelectItem(int index)
    {
        for (var i = 0; i < noticeItems.Count; i++)
        {
            noticeItems[i].SetSelected(i == index);
        }

        if (index < noticeItems.Count)
        {
            var notice = noticeItems[index].Notice;
            txtConent?.text = notice.content ?? "";
            txtToolTip?.text = notice.title2 ?? "";
            contentRoot?.StopMovement();
            contentRoot?.VerticalPosition = 1f;
            ShowPicture(notice.backgroundPicture ?? "");
        }
    }

    protected override void OnInit()
    {
        tempItem?.Owner.Active = false;
        InitScroll("game");
    }

    protected override void OnDestroy()
    {
        Clear();
        picture?.Release();
    }

    private void InitScroll(string type)
    {
        Clear();
        var notices = NoticeCtrl.Instance?.GetNoticeInfos(type);
        contentRoot?.Owner.Active = notices is not null;
        scrollRect?.Owner.Active = notices is not null;
        txtNoNotice?.Owner.Active = notices is null;
        foreach (var notice in notices ?? [])
        {
            if (TakeItem() is { } item)
            {
                var index = noticeItems.Count;
                noticeItems.Add(new NoticeItem(item, notice, () => SelectItem(index)));
            }
        }

        if (notices is not null)
        {
            SelectItem(0);
        }
    }

    private SceneObject? TakeItem()
    {
        if (tempItem is null || itemContentRoot is null)
        {
            return null;
        }

        var item = itemPools.Count > 0 ? itemPools.Dequeue() : SceneObject.Instantiate(tempItem.Owner);
        item.Transform.SetParentAndReset(itemContentRoot.Transform);
        item.Active = true;
        return item;
    }

    private void Clear()
    {
        foreach (var item in noticeItems)
        {
            item.Destroy();
            item.Thing.Active = false;
            item.Thing.Transform.SetParent(itemRoot?.Transform, keepWorld: false);
            itemPools.Enqueue(item.Thing);
        }

        noticeItems.Clear();
    }

    /// <summary>
    /// Shows an image from the notice board's folder. Rejects names with path separators, because they come from the
    /// server.
    /// </summary>
    private void ShowPicture(string name)
    {
        if (name.Length == 0 || name.AsSpan().IndexOfAny("/\\:") >= 0 || imgBg is null)
        {
            return;
        }

        var loaded = ResManager.Instance.LoadAsset(string.Format(PicturePath, name), typeof(Texture));
        if (loaded?.asset is Texture texture)
        {
            (imgBg.Picture, imgBg.Enabled) = (texture, true);
            picture?.Release();
            picture = loaded;
        }
    }
}
