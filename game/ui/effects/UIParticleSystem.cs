namespace Tarnesk;

/// <summary>Lets small pictures rise within a screen, some each second.</summary>
public class UIParticleSystem : Component
{
    [Scene] UIParticle particleTemplate;

    // Ranges from x to y: seconds, units a frame, scale.
    [Scene] Vector2 startLifetime = new(5), startSpeed = new(0, 1), startSize = new(1, 4);
    [Scene] float gravityModifier = -2;
    [Scene] int emissionRate = 2;
    [Scene] Vector2 spawnRange = new(200);
    [Scene] List<Color> startColors = [Color.White];
    [Scene] Color endColor = Color.Clear, colorOverLifetime = Color.Clear;
    [Scene] Vector2 velocityOverLifetime = new(1.2f, 0), sizeOverLifetime = new(0, 1);

    float currentDuration;

    protected override void Frame()
    {
        currentDuration += World.Current.Clock.Delta;
        if (currentDuration < 1) return;
        currentDuration--;
        for (int i = 0; i < emissionRate; i++) Emit();
    }

    void Emit()
    {
        var particle = particleTemplate.Object.Copy(Object).Get<UIParticle>();
        particle.Object.Position = spawnRange * new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f);
        particle.Object.Rotation = Random.Shared.Next(80);
        particle.MoveVector = new(0, Between(new(startSpeed.X, startSpeed.Y - gravityModifier)));
        particle.MaxLifetime = Between(startLifetime);
        particle.StartSize = Between(startSize);
        (particle.StartColor, particle.EndColor, particle.ColorOverLifetime) = (startColors[Random.Shared.Next(startColors.Count)], endColor, colorOverLifetime);
        (particle.VelocityOverLifetime, particle.SizeOverLifeTime) = (velocityOverLifetime, sizeOverLifetime);
        particle.Initialize();
    }

    static float Between(Vector2 range) => float.Lerp(range.X, range.Y, Random.Shared.NextSingle());
}

public class UIParticle : Component
{
    const float FramesPerSecond = 30;

    [Scene] Image image;

    float lifeTime;

    public Vector2 MoveVector, VelocityOverLifetime, SizeOverLifeTime;
    public float MaxLifetime, StartSize;
    public Color StartColor, EndColor, ColorOverLifetime;

    public void Initialize()
    {
        lifeTime = 0;
        image.Color = StartColor;
        Object.Scale = default;
    }

    protected override void Frame()
    {
        float delta = World.Current.Clock.Delta;
        lifeTime += delta;
        if (lifeTime > MaxLifetime) { Object.Destroy(); return; }
        float t = lifeTime / MaxLifetime, drift = float.Lerp(-VelocityOverLifetime.X, VelocityOverLifetime.Y, t) / 2;
        Object.Position += (MoveVector + new Vector2(drift)) * delta * FramesPerSecond;
        Object.Scale = new(StartSize * float.Lerp(SizeOverLifeTime.X, SizeOverLifeTime.Y, t));
        image.Color = Color.Of(Vector4.Lerp(StartColor.Parts + ColorOverLifetime.Parts * MathF.Sin(MathF.PI * t), EndColor.Parts, t * t));
    }
}
