import './wine'
import '../electron/run'
