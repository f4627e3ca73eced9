# Speaks for the app on Windows. An order is a line of JSON, and an answer a line with its number, what it is, and the rest.
# Both are in UTF-8: the console has a code page of its own. This ends with its standard input, and so with the app.
$ErrorActionPreference = 'Stop'
$ProgressPreference = 'SilentlyContinue'
Add-Type -AssemblyName System.Speech
$utf8 = New-Object System.Text.UTF8Encoding($false)
$orders = New-Object System.IO.StreamReader([Console]::OpenStandardInput(), $utf8)
$answers = New-Object System.IO.StreamWriter([Console]::OpenStandardOutput(), $utf8)
$answers.AutoFlush = $true
$sixteen = [System.Speech.AudioFormat.AudioBitsPerSample]::Sixteen
$mono = [System.Speech.AudioFormat.AudioChannel]::Mono
$format = New-Object System.Speech.AudioFormat.SpeechAudioFormatInfo(22050, $sixteen, $mono)
$speaker = New-Object System.Speech.Synthesis.SpeechSynthesizer
while ($null -ne ($line = $orders.ReadLine())) {
  $order = ConvertFrom-Json $line
  try {
    if ($order.text) {
      $speaker.SelectVoice($order.voice)
      $speaker.Rate = $order.rate
      $sound = New-Object System.IO.MemoryStream
      $speaker.SetOutputToAudioStream($sound, $format)
      $speaker.Speak([string]$order.text)
      $speaker.SetOutputToNull()
      $answer = 'sound ' + [Convert]::ToBase64String($sound.ToArray())
    } else {
      $installed = $speaker.GetInstalledVoices() | Where-Object { $_.Enabled } | ForEach-Object { $_.VoiceInfo }
      $answer = 'voices ' + (($installed | ForEach-Object { $_.Culture.Name + ' ' + $_.Name }) -join '|')
    }
  } catch {
    $answer = 'error ' + ([string]$_ -replace '\s+', ' ')
  }
  $answers.WriteLine([string]$order.id + ' ' + $answer)
}
