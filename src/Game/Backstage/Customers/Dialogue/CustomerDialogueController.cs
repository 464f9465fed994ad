namespace Hairpin.Game;

/// <summary>What every talk with a customer consists of. The portrait carries the character's picture in.</summary>
public sealed record CustomerDialogueView(
    RectTransform BgWhite,
    RectTransform BgMain,
    RectTransform CustomerNameArea,
    RectTransform CharacterImageTransform,
    Image CharacterImage,
    Text CustomerNameText,
    Text CustomerTitleText,
    Image MessageBox,
    Text MessageText,
    QVButton SkipButton,
    Image SkipIcon,
    QVButton CloseButton);

/// <summary>
/// A customer slides in with his name and says what he has to say, line by line; then a button ends the talk. What he says, and what the
/// button does, is a subclass's matter. Everything lies in its end position in the template.
/// </summary>
public abstract class CustomerDialogueController : Component, IInitializable
{
    const float SlideSeconds = 0.5f, ButtonSeconds = 0.15f;

    /// <summary>How far beside its place each part waits.</summary>
    protected static readonly Vector2 WhiteAway = new(-1700, -300), MainAway = new(1800, 300), PersonAway = new(-1000, 0);

    [Inject] ICustomerDataProvider _customerDataProvider = null!;

    readonly Dictionary<RectTransform, Vector2> _endPositions = [];

    List<string> _customerLines = [];
    int _customerIndex;
    Action? _skip;

    public required CustomerDialogueView View { get; init; }

    protected CustomerInfo? CustomerInfo { get; private set; }

    public virtual void Initialize()
    {
        CustomerInfo = _customerDataProvider.GetCustomerData();
        _customerLines = CustomerInfo is null ? [] : [.. LinesOf(CustomerInfo).Where(line => line.Length > 0)];
        Place(View.BgWhite, WhiteAway);
        Place(View.BgMain, MainAway);
        Place(View.CharacterImageTransform, PersonAway);
        Place(View.CustomerNameArea, PersonAway);
        View.MessageBox.FillAmount = View.MessageText.Alpha = 0;
        View.MessageText.Value = "";
        View.SkipButton.SceneObject.Active = View.CloseButton.SceneObject.Active = false;
    }

    public void PlayBackgroundAnimation()
    {
        SlideIn(View.BgWhite);
        SlideIn(View.BgMain);
        SlideIn(View.CustomerNameArea);
    }

    public void StartCustomerSequenceDirectly()
    {
        if (CustomerInfo is not { } customer) return;
        View.CharacterImage.Sprite = customer.CustomerSprite;
        View.CustomerNameText.Term = customer.CustomerName;
        View.CustomerTitleText.Value = $"\"{Localization.Translate(customer.CustomerTitle)}\"";
        SlideIn(View.CustomerNameArea);
        _customerIndex = 0;
        SlideIn(View.CharacterImageTransform).OnComplete(() => Say(_customerLines, 0, ShowNextCustomerMessage, View.CloseButton));
    }

    public void ShowNextCustomerMessage()
    {
        if (_customerIndex + 1 < _customerLines.Count) Say(_customerLines, ++_customerIndex, ShowNextCustomerMessage, View.CloseButton);
    }

    /// <summary>The box opens, then the words appear.</summary>
    public void ShowMessage(string message, Action? onComplete)
    {
        Tween.KillAll(View.MessageBox);
        Tween.KillAll(View.MessageText);
        View.MessageText.Alpha = 0;
        View.MessageText.Value = "";
        _ = View.MessageBox.TweenFill(1, 0.4f).SetEase(Ease.InOutCubic).OnComplete(() =>
        {
            View.MessageText.Term = message;
            _ = View.MessageText.TweenAlpha(1, 0.3f).OnComplete(() => onComplete?.Invoke());
        });
    }

    public void AnimateButtonAppear(QVButton button)
    {
        var place = button.RectTransform;
        if (!button.SceneObject.Active) Place(place, new(1054, 0));
        button.SceneObject.Active = true;
        _ = place.TweenAnchoredPosition(_endPositions[place], ButtonSeconds).SetEase(Ease.Flash);
    }

    public void ShowSkipButton()
    {
        View.SkipButton.SceneObject.Active = true;
        View.SkipIcon.Alpha = 0;
        _ = View.SkipIcon.TweenAlpha(1, 0.3f);
    }

    public abstract void EndConversation();

    protected override void Created()
    {
        View.SkipButton.Clicked += () => _skip?.Invoke();
        View.CloseButton.Clicked += EndConversation;
    }

    protected abstract IEnumerable<string> LinesOf(CustomerInfo customer);

    /// <summary>Says one of some lines. The last one ends with the button, the others can be skipped.</summary>
    protected void Say(IReadOnlyList<string> lines, int index, Action next, QVButton ending)
    {
        if (index >= lines.Count) return;
        _skip = next;
        var isLast = index == lines.Count - 1;
        if (isLast) View.SkipButton.SceneObject.Active = false;
        ShowMessage(lines[index], () =>
        {
            if (isLast) AnimateButtonAppear(ending);
            else if (!View.SkipButton.SceneObject.Active) ShowSkipButton();
        });
    }

    protected Tween SlideIn(RectTransform part) => part.TweenAnchoredPosition(_endPositions[part], SlideSeconds);

    protected Tween SlideOut(RectTransform part, Vector2 way) => part.TweenAnchoredPosition(_endPositions[part] + way, SlideSeconds);

    /// <summary>Puts a part beside its place. The first time it still lies there.</summary>
    protected void Place(RectTransform part, Vector2 offset)
    {
        Tween.KillAll(part);
        _endPositions.TryAdd(part, part.AnchoredPosition);
        part.AnchoredPosition = _endPositions[part] + offset;
    }
}
