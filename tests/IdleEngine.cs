namespace Tests;

/// <summary>For tests that bring up only the services they need: nothing starts by itself.</summary>
sealed class IdleEngine : Engine
{
    protected override void OnInitialize() { }
    protected override void Started() { }
}
