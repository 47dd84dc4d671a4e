namespace Tarnesk.Talk.Older;

// What the older player does in its own way.

/// <summary>A narrator leaves the light as it is, a line that names nobody leaves the name, and after a voice that outlasts its words auto play goes on at once.</summary>
sealed class OlderSpeech : Speech
{
    protected override Color Shade => new(0.6f, 0.6f, 0.6f);

    public override float RestSeconds(bool isVoiceLonger) => isVoiceLonger ? 0 : base.RestSeconds(false);

    public override void ShowName(TextManager line)
    {
        if (!line.IsNobodys || line.text == "") base.ShowName(line);
    }

    public override void Darken(TextManager line)
    {
        if (line is not { characterId: "", characterName: "" }) base.Darken(line);
    }
}

/// <summary>Who is there already only changes place.</summary>
sealed class Entrance(JsonDictionary record) : EnterCharacter(record)
{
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

/// <summary>Without words it goes on as soon as everybody has left, also when nobody was there. In fast play they vanish, and the stage rests for a moment.</summary>
sealed class Exit(JsonDictionary record) : ExitCharacter(record)
{
    const float RestSeconds = 0.5f;

    Tween rest;

    bool IsOver => HaveLeft && rest is not { HasEnded: false };

    protected override void OnInitialize()
    {
        rest = Shared.IsFast ? engine.Object.After(RestSeconds, () => { }) : null;
        base.OnInitialize();
        if (rest != null) base.OnClick();
    }

    protected override bool OnUpdate() => text == "" ? IsOver : base.OnUpdate();

    // Nothing shortens the rest.
    protected override void OnClick()
    {
        if (IsOver || !HaveLeft) base.OnClick();
    }

    protected override void OnFinish() => IsFinish |= text == "" && IsOver;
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
        var before = Find(args[0]);
        base.OnInitialize();
        if (before == null) return;
        engine.foregroundTrans.Children[^1].Position = before.Position;
        before.Destroy();
    }

    public static SceneObject Find(string id) => TalkEngine.Instance.foregroundTrans.Children.FirstOrDefault(picture => picture.Name == id);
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

    protected override SceneObject Target => args[0] == "all" ? engine.objects : engine.Find(args[0]) ?? Picture.Find(args[0]);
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

    protected override SceneObject Target => base.Target ?? Picture.Find(args[0]);
    protected override bool OnUpdate() => time.HasEnded;
}

/// <summary>Flames cross the picture, one from each side; smoke rises; and no fog hurries the story on.</summary>
sealed class Effect(JsonDictionary record) : PlayEffect(record)
{
    const float FlameSeconds = 6, BurnSeconds = 10, CrossSeconds = 15, RiseSeconds = 20, Edge = 1024;

    protected override bool FogHurries => false;

    protected override void Burn(SceneObject layer, SceneObject fire)
    {
        float from = -Edge;
        Cross();
        Produce(layer, FlameSeconds, Cross, isAtOnce: true);

        void Cross()
        {
            var flame = fire.Copy(layer);
            flame.Position = new(from, 0);
            flame.TweenX(from = -from, CrossSeconds);
            flame.Appear(1, Duration, () => flame.TweenAlpha(0, Math.Max(0, BurnSeconds - Duration), then: flame.Destroy));
        }
    }

    protected override void Drift(SceneObject smoke)
    {
        // It knows no other way to appear.
        if (args[1] != "fade")
        {
            smoke.Destroy();
            return;
        }
        var screen = World.Current.Screen;
        smoke.Position = new(EffectPieces.Between(-screen.X / 2, screen.X / 2), EffectPieces.Between(-screen.Y, 0));
        smoke.Scale = new(EffectPieces.Between(0.8f, 1.5f), EffectPieces.Between(0.8f, 1.5f));
        smoke.Appear(1, Duration);
        smoke.TweenY(2 * screen.Y, RiseSeconds, then: () => smoke.TweenAlpha(0, Duration, then: smoke.Destroy));
    }
}

/// <summary>Nothing more comes of any effect, but only the pictures of the one that is named fade.</summary>
sealed class EffectEnd(JsonDictionary record) : StopEffect(record)
{
    SceneObject[] fading = [];

    protected override void OnInitialize()
    {
        if (args[0] == "heavy_rain") args[0] = "rain";
        if (Named is [])
        {
            base.OnInitialize();
            return;
        }
        foreach (var layer in engine.EffectLayers) StopProducing(layer);
        FadeAway(fading = [.. Named.SelectMany(layer => layer.Children)]);
    }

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
