namespace Tarnesk.Talk.Older;

// What the older player does in its own way.

static class Figures
{
    static readonly Color Shade = new(0.6f, 0.6f, 0.6f);

    static TalkEngine Engine => TalkEngine.Instance;

    /// <summary>One picture or one hero, if they are there.</summary>
    public static SceneObject Find(string id) =>
        Engine.foregroundTrans.Children.FirstOrDefault(picture => picture.Name == id) ?? StoryCharacters.Find(id).FirstOrDefault()?.Object;

    /// <summary>A narrator changes nothing. The others stand in the light when the speaker isn't there, unless the script wants them in the shade.</summary>
    public static void Darken(TalkCommandModel line)
    {
        if (line is { characterId: "", characterName: "" }) return;
        bool isDark = line.args[3] != "" || StoryCharacters.Find(line.characterId).Any();
        foreach (var character in StoryCharacters.Find(""))
            character.Object.Get<ColorManager>().ChangeSubColor(isDark && !StoryCharacters.Is(character, line.characterId) ? Shade : Color.White, 0);
    }
}

// After a voice that outlasts its words auto play goes on at once.

sealed class Line(JsonDictionary record) : TextManager(record)
{
    protected override float RestSeconds => IsVoiceLonger ? 0 : base.RestSeconds;
    protected override void DarkenCharacter() => Figures.Darken(this);
}

/// <summary>Who is there already only changes place.</summary>
sealed class Entrance(JsonDictionary record) : EnterCharacter(record)
{
    protected override float RestSeconds => IsVoiceLonger ? 0 : base.RestSeconds;
    protected override void DarkenCharacter() => Figures.Darken(this);

    protected override void OnInitialize()
    {
        bool isThere = StoryCharacters.Find(characterId).Any();
        base.OnInitialize();
        if (isThere) Finish();
    }

    protected override void OnClick()
    {
        base.OnClick();
        IsFinish |= text == "";
    }
}

/// <summary>Without words it goes on as soon as everybody has left, also when nobody was there.</summary>
sealed class Exit(JsonDictionary record) : ExitCharacter(record)
{
    protected override void DarkenCharacter() => Figures.Darken(this);
    protected override bool OnUpdate() => text == "" ? HaveLeft : base.OnUpdate();
    protected override void OnFinish() => IsFinish |= text == "" && HaveLeft;
}

/// <summary>A place that is shown already stays as it is.</summary>
sealed class Place(JsonDictionary record) : ShowBackground(record)
{
    protected override void OnInitialize()
    {
        if (engine.backgroundTrans.Children.Count > 0 && Shared.BackgroundName == args[0]) IsFinish = true;
        else base.OnInitialize();
    }
}

sealed class PlaceEnd(JsonDictionary record) : HideBackground(record)
{
    protected override bool OnUpdate() => engine.backgroundTrans.Children.Count == 0;
}

/// <summary>A picture that is shown already appears anew where it is.</summary>
sealed class Picture(JsonDictionary record) : ShowForeground(record)
{
    protected override void OnInitialize()
    {
        var before = engine.foregroundTrans.Children.FirstOrDefault(picture => picture.Name == args[0]);
        base.OnInitialize();
        if (before == null) return;
        engine.foregroundTrans.Children[^1].Position = before.Position;
        before.Destroy();
    }
}

sealed class PictureEnd(JsonDictionary record) : HideForeground(record)
{
    protected override bool OnUpdate() => true;
}

/// <summary>The story can be tapped on in the dark.</summary>
sealed class Darkness(JsonDictionary record) : FadeOut(record)
{
    protected override void OnFinish()
    {
        base.OnFinish();
        engine.LetTapsThrough();
    }
}

// These take their time also when there is nothing to colour or to shake.

sealed class Tint(JsonDictionary record) : ChangeColor(record)
{
    Tween time;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        time = engine.Object.After(Duration, () => { });
    }

    protected override SceneObject Target(string id) => id is "all" or "background" or "foreground" ? base.Target(id) : Figures.Find(id);
    protected override bool OnUpdate() => time.HasEnded;
}

sealed class Tremor(JsonDictionary record) : Shake(record)
{
    Tween time;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        time = engine.Object.After(int.TryParse(args[2], CultureInfo.InvariantCulture, out int times) ? times * RequiredSeconds : 0, () => { });
    }

    protected override SceneObject Target(string id) => base.Target(id) ?? Figures.Find(id);
    protected override bool OnUpdate() => time.HasEnded;
}

sealed class Effect(JsonDictionary record) : PlayEffect(record)
{
    protected override bool FogHurries => false;
}

/// <summary>Nothing more comes of any effect, but only the pictures of the one that is named fade.</summary>
sealed class EffectEnd(JsonDictionary record) : StopEffect(record)
{
    SceneObject[] fading = [];

    protected override void OnInitialize()
    {
        if (args[0] == "sepia") engine.Filter.Sepia = false;
        else if (args[0] == "monochrome") engine.Filter.Monochrome = false;
        else
        {
            foreach (var layer in engine.EffectLayers) StopProducing(layer);
            fading = [.. Named.SelectMany(layer => layer.Children)];
        }
        foreach (var picture in fading)
        {
            foreach (var image in picture.GetAllBelow<Image>()) image.FadeTo(0, Duration);
            picture.After(Duration, picture.Destroy);
        }
    }

    SceneObject[] Named => args[0] switch
    {
        "fire" => [engine.fireContainer],
        "rain" or "heavy_rain" => [engine.rainContainer],
        "black_fog" => [engine.fogContainer],
        "blood_splash" => [engine.bloodSplashContainer],
        "black_smoke" => [engine.blackSmokeContainer],
        _ => engine.EffectLayers,
    };

    protected override bool OnUpdate() => !fading.Any(picture => picture.Exists());
    protected override void OnFinish() => IsFinish = true;
}

/// <summary>Where a story is only read, no effect outlasts a battle either.</summary>
sealed class Fight(JsonDictionary record) : Battle(record)
{
    protected override void OnInitialize()
    {
        base.OnInitialize();
        if (!IsOnlyRead) return;
        foreach (var layer in engine.EffectLayers) TalkEngine.Clear(layer);
        engine.Filter.Sepia = engine.Filter.Monochrome = false;
    }
}

/// <summary>Sounds an effect as often as the script wants, one after the other. Nothing waits for it in a hurry.</summary>
sealed class RepeatedSe(JsonDictionary record) : TalkCommandModel(record)
{
    int times;

    static bool IsSilent => SoundService.Instance.IsFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_02);

    protected override void OnInitialize() => times = Shared.IsAuto || Shared.IsFast ? 0 : int.TryParse(args[2], CultureInfo.InvariantCulture, out int count) ? count : 1;

    protected override bool OnUpdate()
    {
        if (!IsSilent) return false;
        if (times-- <= 0) return true;
        SoundService.Instance.LoadAndPlay_ScenarioSE(args[0]);
        return false;
    }

    protected override void OnFinish() => IsFinish = true;
}

/// <summary>A call of a hero, by the number of its voice. The line that it comes before is spoken after it.</summary>
sealed class CardVoice(JsonDictionary record) : InstantCommand(record)
{
    protected override void Invoke()
    {
        if (!Shared.IsFast && long.TryParse(characterId, out long cardId) && long.TryParse(args[1], out long key))
            Sound.LoadAndPlay_Voice(cardId, key, complete: () => { if (TalkEngine.Valid) PackVoice.Speak(Shared.CommandList?.FirstOrDefault()); });
    }
}

/// <summary>The voice of a line, if the player has its pack.</summary>
sealed class PackVoice(JsonDictionary record) : InstantCommand(record)
{
    protected override void Invoke() => Speak(this);

    public static void Speak(TalkCommandModel line)
    {
        if (line is { command: "text" or "enter_character", text: not "" } && !TalkEngine.Instance.Shared.IsFast && Sound.IsFinishPlayingSoundEffect(SoundService.AudioSourceChannel.VOICE_01))
            ScenarioVoiceService.Instance.PlayVoice(line.scriptId, null);
    }
}
