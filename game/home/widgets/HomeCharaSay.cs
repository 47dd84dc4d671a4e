using Tarnesk.Config;

namespace Tarnesk;

/// <summary>What the hero is saying, for as long as it takes to read.</summary>
public class HomeCharaSay : Component
{
    const int LongestCentred = 20;
    const float TallestText = 56, TallFrame = 110, Seconds = 5, LongSeconds = 8;

    [Scene] SceneObject SayGo;

    Text _charaSayTxt;
    SceneObject _imgRect;
    float _initHeight, _timeCount, _timeSet = Seconds;
    bool _isShowing;

    protected override void Created()
    {
        _charaSayTxt = SayGo.Find("Text").Get<Text>();
        _imgRect = SayGo.Find("SayFrame");
        _initHeight = _imgRect.Size.Y;
        SayGo.Active = false;
    }

    protected override void Shown() => GlobalEvent.HomeSayEvent += OnShowCharaSay;
    protected override void Hidden() => GlobalEvent.HomeSayEvent -= OnShowCharaSay;

    // "10122002:_10030001"
    void OnShowCharaSay(string msg)
    {
        if (msg?.Split(':') is not [var id, var key, ..] || !long.TryParse(id, CultureInfo.InvariantCulture, out long cardId)) return;
        var words = CharaSayConfigHelper.Instance;
        if (words.GetWord(cardId, key) is { Length: > 0 } word) OnHandleCharaSay(word);
        else Run(words.GetModel(cardId, key, isLoaded => { if (isLoaded) OnHandleCharaSay(words.GetWord(cardId, key)); }));
    }

    void OnHandleCharaSay(string word)
    {
        _isShowing = SayGo.Active = word != "";
        _timeCount = 0;
        if (!_isShowing) return;
        _charaSayTxt.Value = word;
        _charaSayTxt.Align = word.Length > LongestCentred ? Align.Left : Align.Center;
        bool isTall = _charaSayTxt.PreferredSize(_charaSayTxt.Object.Size.X).Y > TallestText;
        _imgRect.Size = _imgRect.Size with { Y = isTall ? TallFrame : _initHeight };
        _timeSet = isTall ? LongSeconds : Seconds;
    }

    protected override void Frame()
    {
        if (!_isShowing) return;
        var sound = SoundService.Instance;
        if (sound is { isClickCharaPlayVoice: true, isHomeCharaPlayVoiceOver: true })
        {
            sound.isClickCharaPlayVoice = sound.isHomeCharaPlayVoiceOver = false;
            OnHandleCharaSay("");
        }
        // A voice that has no sound never tells that it is over: its words go by the clock.
        else if (sound is not { isClickCharaPlayVoice: true } || sound.IsFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_01))
        {
            if ((_timeCount += World.Current.Clock.Delta) >= _timeSet) OnHandleCharaSay("");
        }
    }
}
